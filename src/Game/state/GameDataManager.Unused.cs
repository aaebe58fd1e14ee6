namespace kwb.Manager;

public partial class GameDataManager
{
    public static GameSegmentABTestSetting GameSegmentSetting { get; set; } = new();

    /// <summary>The time left until a moment in Unix seconds, as "01d 06h" or "05h 07m".</summary>
    public static string TimeCountdown(long end) =>
        GameHelper.ToCoarseText(
            IsEventStillValid(end) ? GameHelper.UnixTimeToDateTime(end) - Clock.UtcNow : TimeSpan.Zero
        );

    public void SaveDataCreatePlayer()
    {
        UtilityGame.SaveUserData(dataCreatePlayer ??= UtilityGame.LoadDataCreatePlayer());
        Prefs.Save();
    }

    /// <summary>The designs that level an item up. A building's must also be of its role.</summary>
    public static DesignData? GetDesignData(EquipmentData data) =>
        LoginData.equipmentDataResponse?.designs?.Find(design =>
            design.type == data.equipmentType
            && (!data.isAddonEquipment() || GameHelper.GetDesignSubType(design.id) == GetAdonType(data.equipmentId))
        );

    /// <summary>After another mode has borrowed the current stage, puts the main stage back.</summary>
    public void RevertNormalStageId(Action<LoginDataResponse>? callback)
    {
        if (playMode == PlayMode.Normal)
            return;
        LoginData.dataStage.idStageCurrent = normalStageId;
        Protocol_Set.Protocol_UpdateProfile_Request(LoginData, callback);
    }
}
