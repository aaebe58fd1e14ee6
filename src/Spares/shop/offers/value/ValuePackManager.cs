namespace kwb.UI;

/// <summary>Keeps the last answer for each value pack through scene changes, so that a screen need not ask again.</summary>
public sealed class ValuePackManager : SingletonMonoDontDestroy<ValuePackManager>
{
    [Transient]
    public IAPValuePackRespone? eqptGetPack,
        adventureGetPack,
        combatCareGetPack;

    /// <summary>The adventure pack comes only once, so it is asked for only once.</summary>
    public void LoadData(IAPValuePackType type)
    {
        if (type == IAPValuePackType.Adventure && adventureGetPack is not null)
            return;
        Protocol_Set.Protocol_GetIAPValuePack_Request(
            answer =>
            {
                GetPack(type) = answer;
                Prefs.Player.SetInt($"{type}", 1);
            },
            ValuePackPopup.GetUrlContext(type)
        );
    }

    /// <summary>Despite its name, false once the pack has run out; true while it runs or was never loaded.</summary>
    public bool CheckOverTime(IAPValuePackType type) =>
        GetPack(type)?.data?.FirstOrDefault() is not { } pack
        || Clock.UnixSeconds < ValuePackPopup.GetExpiryContext(type, pack);

    public static bool WasShowIcon(IAPValuePackType type) => Prefs.Player.Has($"{type}");

    /// <summary>No pack is kept active here.</summary>
    public static bool CheckWasActivePack(IAPValuePackType type) => false;

    protected override void OnCreate()
    {
        if (Instance != this)
            Node.Destroy();
    }

    private ref IAPValuePackRespone? GetPack(IAPValuePackType type)
    {
        if (type == IAPValuePackType.CombatCare)
            return ref combatCareGetPack;
        if (type == IAPValuePackType.Adventure)
            return ref adventureGetPack;
        return ref eqptGetPack;
    }
}
