namespace kwb;

/// <summary>Fires in bursts; with his passive, the harder the more machete crews stand by him.</summary>
public sealed class SideKickVeteran() : SideKickStriker(GunId.Veteran)
{
    private const float PercentPerCrew = 10;

    private bool isBonus;

    /// <summary>The crews that his damage counts at present.</summary>
    private int numberCount;

    public override void Initilizer() => isBonus |= numberAffective2 > 0;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (isBonus)
            MachetteAffective();
    }

    private void MachetteAffective()
    {
        var near = 0;
        foreach (var crew in AIController.SharedInstance.listCrews)
        {
            if (
                crew is { IsActive: true, dojo_type: ACTIVE_BUILDING_TYPE.MACHETTE_DOJO }
                && crew.Position.DistanceTo(Position) <= specRange
            )
                near++;
        }
        percentDamageIncrease += (near - numberCount) * PercentPerCrew;
        numberCount = near;
    }

    // Nothing in the game calls what follows.

    /// <summary>There is nothing to restore: the bonus goes as the crews do.</summary>
    public void SetDefaultValue() { }
}
