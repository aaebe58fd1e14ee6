/*
 * Plays one of three light shows, for one, three or five picks, and ends it by starting
 * DelayShowStats at the last highlighted pick. A show schedules its flashes ahead: Laps, Waves and
 * RunIn start one EffectGlow per flash, each with its own delay, and then wait for the time that
 * these take. The shared skip flag is therefore tested after the delays, where a flash, firework
 * or highlight is about to appear. RunIn stops the light on a slot from picks, and Highlight marks
 * it.
 */
namespace kwb.UI;

// The light shows. They run on after a skip, but nothing that they start lights any more.
public abstract partial class LuckyTrainUI
{
    /// <summary>
    /// A lap at this step takes 16 * 0.05 = 0.8 seconds.
    /// </summary>
    private const float LapStep = 0.05f;
    private const float LapFlash = 0.4f;

    private static Color beginColor => Theme.Paper;
    /// <summary>
    /// The resting colour of a glow: fully transparent, so a fade to it puts the glow out.
    /// </summary>
    private static Color endColor => Theme.ColorOf(Tone.Gold).WithAlpha(0);

    protected virtual void OnGlowLit() { }

    // The moments of a five-pick show at which a roll may sound.
    protected virtual void OnJackpotBegun() { }

    /// <summary>
    /// Comes after the first two sets of waves, 2 * 0.98 + 3 * 0.8 = 4.36 seconds in, and not at
    /// all after a skip.
    /// </summary>
    protected virtual void OnJackpotRising() { }

    private IEnumerator<Wait> OnePick()
    {
        var time = 0f;
        for (var step = 0; step < 7 * Slots; step++)
        {
            // The first lap speeds up, with gaps from 0.125 seconds at step 1 down to 0.055 at
            // step 15, and the other six keep 0.03. That is 1.35 + 96 * 0.03 = 4.23 seconds in
            // all.
            if (step > 0)
                time += step < Slots ? MathF.Max(0.2f - 0.005f * step, 0.1f) - 0.07f : 0.03f;
            Flash(step, time, LapFlash);
        }
        yield return Wait.RealSeconds(time);
        // The last flash fell on slot 15, so a run-in without laps goes on smoothly from slot 0.
        Run(RunIn(laps: 0, pick: 0, isLast: true));
    }

    private IEnumerator<Wait> ThreePicks()
    {
        AudioManager.Instance.PlaySound(SoundName.Lucky_Train_3_Spin);
        // Three chasers start from slots 2, 7 and 12 and go round twice; Flash wraps numbers past
        // 15.
        for (var step = 1; step <= 2 * Slots; step++)
        {
            for (var chaser = 2; chaser < Slots; chaser += 5)
                Flash(chaser + step, step * Pace.ChaseStep, Pace.Flash);
        }
        yield return Wait.RealSeconds(2 * Slots * Pace.ChaseStep + Pace.AfterChase);
        Run(EffectLight());
        yield return Laps(2, LapStep, LapFlash);
        for (var pick = 0; pick < picks.Count; pick++)
        {
            Run(RunIn(laps: 2, pick, isLast: pick == picks.Count - 1));
            // The run-in plays alongside, so this wait must outlast it. For slot 7 at the skill
            // roll's pace it is 44 * 0.05 + 0.2 = 2.4 seconds, against 2 * 16 * 0.04 + 0.84 = 2.12
            // for the run-in.
            yield return Wait.RealSeconds((picks[pick] + 2 * Slots + 5) * LapStep + Pace.BetweenPicks);
        }
    }

    private IEnumerator<Wait> FivePicks()
    {
        OnJackpotBegun();
        vfxGlow.Show();
        // The background goes from black at alpha 180 to white at alpha 80, over about the time of
        // the waves and laps. DelayShowStats cancels this tween before it restores the resting
        // colour.
        Tween.Value(0, 1, 12, v => BGImg.Color = new Color(v, v, v, (180 - 100 * v) / 255)).For(BGImg).InRealTime();
        for (var i = 0; i < listFireWork.Count; i++)
            Run(EffectShowFirework(listFireWork[i], 2 * i, 1.5f));
        // Light spreads both ways from slot 8 and reaches slot 0 last, after 8 * 0.06 = 0.48
        // seconds.
        yield return Waves(2, 0.98f, LapFlash, (_, glow) => Math.Abs(glow - 8) * 0.06f);
        yield return Waves(3, 0.8f, 0.5f, (_, _) => 0);
        if (!skip)
            OnJackpotRising();
        // Wave 0 stays dark, wave 1 lights slot 0, and so on up to wave 5, which lights slots 0 to
        // 4.
        yield return Waves(6, 0.5f, LapFlash, (wave, glow) => glow < wave ? 0 : null);
        yield return Laps(Pace.JackpotLaps, Pace.JackpotStep, Pace.JackpotFlash);
        // The light runs to the last pick; the loop below then marks the others backwards, and
        // pick 0 ends the show.
        Run(RunIn(laps: 0, pick: Jackpot - 1, isLast: false));
        yield return Wait.RealSeconds((Slots + picks[^1] + 4) * Pace.JackpotRunIn);
        for (var pick = Jackpot - 2; pick >= 0; pick--)
        {
            yield return Wait.RealSeconds(Pace.JackpotGap);
            Run(Highlight(pick, isLast: pick == 0));
        }
    }

    /// <summary>Laps, then a last run that slows down over the four glows before the pick.</summary>
    private IEnumerator<Wait> RunIn(int laps, int pick, bool isLast)
    {
        if (skip)
            yield break;
        yield return Laps(laps, Pace.RunInStep, Pace.Flash);
        var (time, slowing) = (0f, 0f);
        // With FinalStep 0.03 and slot 7, the delay added to the step is 0 up to glow 3, then
        // 0.03, 0.09, 0.18 and 0.30. The run takes 8 * 0.03 + 0.60 = 0.84 seconds.
        for (var glow = 0; glow <= picks[pick]; glow++)
        {
            slowing += Math.Max(glow - picks[pick] + 4, 0) * Pace.FinalStep;
            time += slowing + Pace.FinalStep;
            Flash(glow, time, slowing + Pace.Flash);
        }
        yield return Wait.RealSeconds(time);
        yield return Wait.For(Highlight(pick, isLast));
    }

    private IEnumerator<Wait> Highlight(int pick, bool isLast)
    {
        // Tested again here because a skip may come during the run-in.
        if (skip)
            yield break;
        AudioManager.Instance.PlaySound(SoundName.Lucky_Train_Skill_Pick);
        aura.Box().Offset = PlaceOf(picks[pick]);
        aura.Show();
        var frame = Frame(pick);
        Grow(frame, 1.3f, 0.2f, ease: Ease.InOutBack)
            .Looped(2)
            .OnComplete(() => Grow(frame, 1, 0.2f, ease: Ease.InOutBack));
        yield return Wait.RealSeconds(0.5f);
        aura.Hide();
        if (isLast)
            Run(DelayShowStats());
    }

    private Node Frame(int pick)
    {
        // TapToSkip calls this directly, so that a skipped show still marks the picks.
        bgSelects[pick].Box().Offset = PlaceOf(picks[pick]);
        bgSelects[pick].Show();
        return bgSelects[pick];
    }

    private Wait Laps(int laps, float step, float fade)
    {
        // Zero laps flash nothing and give a wait of zero seconds.
        for (var glow = 0; glow < laps * Slots; glow++)
            Flash(glow, glow * step, fade);
        return Wait.RealSeconds(laps * Slots * step);
    }

    /// <param name="lag">Of a glow behind its wave; null leaves it dark.</param>
    private Wait Waves(int count, float period, float fade, Func<int, int, float?> lag)
    {
        for (var wave = 0; wave < count; wave++)
        {
            for (var glow = 0; glow < Slots; glow++)
            {
                if (lag(wave, glow) is { } seconds)
                    Flash(glow, wave * period + seconds, fade);
            }
        }
        return Wait.RealSeconds(count * period);
    }

    private void Flash(int glow, float delay, float fade) => Run(EffectGlow(glows[glow % Slots], delay, fade));

    private IEnumerator<Wait> EffectGlow(Image glow, float timeShow, float timeGlowing)
    {
        yield return Wait.RealSeconds(timeShow);
        if (skip)
            yield break;
        starTrail.Show();
        // A fade still running from an earlier flash would otherwise overwrite the fresh colour.
        Tween.CancelAll(glow);
        glow.Color = beginColor;
        OnGlowLit();
        glow.TintTo(endColor, timeGlowing).Delayed(0.06f).InRealTime();
        starTrail.Box().OffsetTo(glow.Box.Offset, 0.05f).Delayed(0.06f).InRealTime();
    }

    private void DimGlows()
    {
        foreach (var glow in glows)
        {
            Tween.CancelAll(glow);
            glow.Color = endColor;
        }
    }

    private IEnumerator<Wait> EffectLight()
    {
        // A skip during the chase has already hidden the lamps, and they must not come back.
        light.SetActive(!skip);
        for (var lit = 1; ; lit = 1 - lit)
        {
            for (var i = 0; i < light.Children.Count; i++)
            {
                var (lamp, isLit) = (light.Children[i], i % 2 == lit);
                lamp.Require<Image>().Sprite = Art.Get(
                    $"Roll/{(i % 2 == 1 ? "pink" : "yellow")}{(isLit ? "Glow" : "")}"
                );
                lamp.LocalScale = new Vector2(isLit ? 1.2f : 1);
            }
            yield return Wait.RealSeconds(0.8f);
        }
    }

    private IEnumerator<Wait> EffectShowFirework(Node firework, float timeShow, float timeHide)
    {
        yield return Wait.RealSeconds(timeShow);
        // Only the start depends on the flag; a burst already showing is still hidden on time.
        if (skip)
            yield break;
        firework.Show();
        AudioManager.Instance.PlaySound(SoundName.Lucky_Train_Firework);
        yield return Wait.RealSeconds(timeHide);
        firework.Hide();
    }
}
