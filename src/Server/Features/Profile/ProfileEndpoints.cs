using kwb.Tutorials;

namespace Duskmere.Server;

/// <summary>The profile, and the little of it that is the client's to set.</summary>
internal static class ProfileEndpoints
{
    /// <summary>A client may post its whole profile; only this much of it is even read.</summary>
    private sealed record ProfileChoices(StageChoice? data_stage, TutorialStep? tutorial_step);

    private sealed record StageChoice(int? id_stage_select);

    [Get("profile")]
    private static LoginDataResponse Read(PlayerCall call) => call.ProfileAnswer();

    [Post("profile"), Post("tutorial_step")]
    private static LoginDataResponse Update(PlayerCall call, ProfileChoices choices)
    {
        var player = call.Player;
        if (choices.data_stage?.id_stage_select is { } stageId)
            player.Campaign.Selected = player.Campaign.IsOpen(stageId)
                ? stageId
                : throw Refusal.NotNow("That stage is not open.");
        if (choices.tutorial_step is { } step)
            player.TutorialStep = Enum.IsDefined(step) ? step : throw Refusal.Unknown("tutorial step");
        return call.ProfileAnswer();
    }

    /// <summary>The client may say that it has announced a feature, but can never open one.</summary>
    [Post("feature_list")]
    private static FeatureListData MarkFeatureShown(PlayerCall call, GameFeature report)
    {
        if (!Enum.TryParse(report.featureName, out GameFeatureUnlock feature) || !Enum.IsDefined(feature))
            throw Refusal.Unknown("feature");
        if (report.featureStatus != GameFeatureStatus.UNLOCK_SHOWED)
            throw Refusal.Invalid("A feature can only be marked as shown.");
        call.Require(feature);
        call.Player.Features[feature] = GameFeatureStatus.UNLOCK_SHOWED;
        return new() { gameFeatureList = call.FeatureList() };
    }
}
