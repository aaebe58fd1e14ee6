/*
 * Pays out wood at the end of a wave: the notice opens, the wood flies, the purse grows while its
 * counter runs up, and the notice closes. PayWood spreads these steps over two beats.
 */
namespace kwb.UI;

public sealed partial class IG_NotiEndGame
{
    private const float Beat = 0.85f;

    public void ShowEndWaveBattle(int wood)
    {
        Node.Show();
        PlayStartAnim();
        SetContent($"{wood}");
        ShowAnimWoodLoaning(wood);
    }

    public void ShowAnimWoodLoaning(int loaning)
    {
        if (IsRunning)
            Run(PayWood(loaning));
    }

    public static IEnumerator<Wait> HideAfterDelay(Node obj, float delay) => Extensions.Delay(delay, obj.Hide);

    private IEnumerator<Wait> PayWood(int loaning)
    {
        yield return Wait.EndOfFrame;
        loanFlight.txt_wood_loaning.Show();
        loanFlight.Fly(loaning, dip: null, linger: 0.5f);
        yield return Wait.Seconds(Beat);

        var (purse, counter) = (GameController.instance.playerWood, GameController.instance.topUI.txt_wood);
        // Read before the gain, so that the counter climbs from the old total.
        var before = purse.totalWood;
        purse.GainWood(loaning);
        Tween
            .Value(before, before + loaning, animationDuration, wood => counter.Text = $"{Maths.Ceiling(wood)}")
            .Eased(Ease.OutQuad)
            .OnComplete(ShowTotal);
        yield return Wait.Seconds(Beat);

        // Sets the counter to the purse's real total, whatever the tween last wrote.
        ShowTotal();
        if (LevelManager.Current.isAllowSaveBattleData)
        {
            // Stores the wood total, under the name exp, after the gain has been added.
            SaveSystem.data.battleSaveData.exp = Maths.Round(purse.totalWood);
            SaveSystem.Save();
        }
        PlayFinishAnim();
        Node.Hide();

        void ShowTotal() => counter.Text = $"{Maths.Round(purse.totalWood)}";
    }
}
