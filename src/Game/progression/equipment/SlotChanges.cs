namespace kwb.Equipment;

/// <summary>How the gear screen and the building tab change what is equipped.</summary>
public static class SlotChanges
{
    private const float FlightSeconds = 0.5f;

    /// <summary>Writes a change into the profile's slots at once and sends them. One that fails is taken back.</summary>
    /// <param name="redraw">Runs when the profile is the server's again, after either outcome.</param>
    public static void SendSlots(this Component screen, Action<EquipedData> change, Action redraw)
    {
        var owned = GameDataManager.LoginData.equipmentDataResponse;
        var (slots, saved) = (owned.equipedData, WireJson.Clone(owned.equipedData));
        change(slots);
        screen.SendChange<LoginDataResponse>(
            (success, fail) => Protocol_Set.Protocol_UpdateEquipedSlot_Request(slots, success, fail),
            _ => redraw(),
            () =>
            {
                // This matters only if the server could not be asked for the profile either.
                owned.equipedData = saved;
                EquipmentDataHelper.BindEquipmentDatas();
                redraw();
            }
        );
    }

    /// <summary>A copy of a tile fades away on its way from one place to another, behind the wait screen.</summary>
    public static void Fly(Group tile, Vector2 from, Vector2 to, Action arrived)
    {
        Lobby.loadingPanel.OnLoad();
        tile.Position = from;
        Tween
            .Sequence(tile.Node)
            .Then(tile.Node.MoveTo(to, FlightSeconds))
            .With(tile.FadeTo(0, FlightSeconds))
            .InRealTime()
            .OnComplete(() =>
            {
                tile.Hide();
                arrived();
            });
    }
}
