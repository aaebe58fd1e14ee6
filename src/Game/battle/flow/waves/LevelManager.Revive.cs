namespace KWB.Building;

public sealed partial class LevelManager
{
    /// <summary>1 until the hero's first fall of each night in a trial.</summary>
    public int reviveTrials;

    private Routine? reviveRoutine;

    public void PlayerRevive(bool showEffect, float percent_hp, bool is_night_mod)
    {
        PauseController.SharedInstance.UnPause();
        HideBanner();
        RaiseHero(showEffect, percent_hp, is_night_mod);
        MinorCheckEndWave();
    }

    /// <summary>After a fall without a free revive: offers the revive-now button and starts the countdown.</summary>
    public void CallShowStateRevive()
    {
        var (seconds, quickSeconds) = (
            Game.playerReviveChecking.GetRevivalTime(),
            QuickReviveTrader.active_quickrevive_trader
        );
        if (quickSeconds < 1 || Game.disableRevive)
        {
            if (Game.playerReviveChecking.CanShowRevival_Button())
                Game.ShowOnRevivePlayerButton();
            if (Game.disableRevive)
                return;
        }
        else
            seconds = Math.Min(seconds, quickSeconds);
        reviveRoutine?.Stop();
        reviveRoutine = Tonight.Run(TimeRevive(seconds));
    }

    /// <summary>The revive itself. A morning uses it alone, since its tutorial may hold both the pause and the banner.</summary>
    private void RaiseHero(bool showEffect, float percent_hp, bool is_night_mod)
    {
        if (Hero.playerHealth.isDead)
            Audio.PlaySound(SoundName.Player_Revive);
        reviveRoutine?.Stop();
        GameTimer.SharedInstance.IsPlaying = !Game.endGame;
        Hero.gun.StartShooting();
        Game.HideOnRevivePlayerButton();
        Hero.Revive(showEffect, percent_hp, is_night_mod);
    }

    private void OpenCountdown() => OpenBanner(LOCHelper.GetLOCText("INGAME_REVIVE_IN"));

    private IEnumerator<Wait> TimeRevive(int time)
    {
        OpenCountdown();
        for (; time > 0; time--)
        {
            // A notice may have the banner for a while.
            if (bannerRoutine is null)
            {
                Banner.txt_TIMEout.Text = $"{time}";
                Banner.StartCountdown(time);
            }
            yield return Wait.Seconds(1);
        }
        reviveRoutine = null;
        Game.playerReviveChecking.NormalRevive();
        PlayerRevive(showEffect: true, percent_hp: 1, is_night_mod: true);
    }
}
