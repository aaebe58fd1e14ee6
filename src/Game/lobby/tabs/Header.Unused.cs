/*
 * Runs the level bar and the gold up to what the profile holds, swaps the energy pill for the DNA
 * one and back, and takes an energy answer into the shared record before redrawing from it.
 */
namespace kwb.UI;

public sealed partial class Header
{
    public void LevelUpFX(bool checkFxExp)
    {
        levelUser.Text = $"{PlayerDataPrefabs.levelPlayer}";
        // A full bar starts again from empty: shown at 1 it fills from 0, shown at 0.4 it goes on
        // from 0.4.
        Tween.Value(fillLevel.Fill == 1 ? 0 : fillLevel.Fill, LevelProgress, 0.18f, fill => fillLevel.Fill = fill);
    }

    /// <summary>Counts the gold up; from nothing, if what is shown is a shortened number.</summary>
    public void FxGold()
    {
        Tween
            .Value(
                int.TryParse(goldTxt.Text, out var from) ? from : 0,
                Profile.gold,
                0.3f,
                gold => goldTxt.Text = UtilityGame.ConvertKMT(Maths.Round(gold))
            )
            .Delayed(1)
            .OnComplete(() => IncreaseValueGoldTxt(Profile.gold));
        Lobby.bottomTabGroup.UpdateNotificationEvolveBottom();
    }

    /// <summary>For developers: no control leads here.</summary>
    public void ShowProfilePanel()
    {
        if (Scene.Find<DebugOverlay>() is null)
            Lobby.Node.AddChild(DebugOverlay.Build());
        HalvoTracking.Instance.Track_Client_Enter_Meta("profile", "lobby_button");
    }

    public void ShowDna()
    {
        // The DNA pill fills the energy pill, whose plus button would otherwise stay beside the
        // wrong currency.
        addEnergyBtn.Hide();
        uiDna.Show();
        dnaText.Text = UtilityGame.ConvertKMT(Profile.dna);
    }

    public void HideDna()
    {
        addEnergyBtn.Show();
        uiDna.Hide();
    }

    public void LoadUIEnergy(UserEnergyDataResponse response)
    {
        // An answer without data leaves the record already held in place.
        GameDataManager.userEnergyData = response.data ?? GameDataManager.userEnergyData;
        UpdateEnergyUI();
    }
}
