/*
 * Plays the opening of a chest and then passes its rewards to Lobby.showRewardItemsPanel.
 * SetInitData stores the rewards and starts the Open coroutine, or goes straight to SetOpen where
 * the node is not active. Both ways end in SetOpen, which empties datas and hides the overlay.
 */
namespace kwb;

/// <summary>A chest rattles and springs open, and then its rewards are shown. It cannot be closed before.</summary>
public sealed class SideKickOpenChestController : Panel
{
    private const string Rattle = "Rattle";
    /// <summary>
    /// The creak overlaps the end of the rattle: 0.9 - 0.5 = 0.4 s pass before the sound, 0.5 s
    /// more until the lid opens, and 0.45 s until the rewards. CreakSeconds must therefore not
    /// exceed RattleSeconds.
    /// </summary>
    private const float RattleSeconds = 0.9f,
        CreakSeconds = 0.5f,
        OpenSeconds = 0.45f;

    public Image chest = null!;
    public Animator animator = null!;
    public Node rays = null!;

    private List<BaseRewardData>? datas;

    public void SetInitData(List<BaseRewardData> rewards, bool isSuper)
    {
        datas = rewards;
        Show();
        // An answer may come when the player has left the screen.
        if (Node.IsActive)
            Run(Open(isSuper ? "SideKick/Chest/Super" : "SideKick/Chest/Normal"));
        else
            SetOpen();
    }

    public void SetOpen()
    {
        // Null means that the rewards were already handed over, so a second call shows nothing
        // twice.
        if (datas is not { } won)
            return;
        datas = null;
        Lobby.showRewardItemsPanel.SetData(won, "SideKick Chest ads");
        Hide();
    }

    private IEnumerator<Wait> Open(string picture)
    {
        // The last run leaves an open chest with its rays out, so both are reset first.
        chest.Sprite = Art.Get(picture);
        rays.Hide();
        animator.Restart(Rattle);
        yield return Wait.RealSeconds(RattleSeconds - CreakSeconds);
        AudioManager.Instance.PlaySound(SoundName.Sidekick_Chest_Opening);
        yield return Wait.RealSeconds(CreakSeconds);
        // The open picture has the closed one's path with Open added, as in
        // SideKick/Chest/SuperOpen.
        chest.Sprite = Art.Get(picture + "Open");
        rays.Show();
        yield return Wait.RealSeconds(OpenSeconds);
        SetOpen();
    }

    public static Node Build() =>
        Ui.Overlay<SideKickOpenChestController>(overlay =>
            Ui.Stack(
                    900,
                    900,
                    Ui.Glow(800),
                    overlay.rays = Ui.Rays(900),
                    Ui.Icon(out overlay.chest, "SideKick/Chest/Normal", 520).Named(Figure.Body)
                )
                .With(
                    new Animator
                    {
                        RealTime = true,
                        Clips = new(
                            new Clip(Rattle, RattleSeconds)
                                .Key(Figure.Body, Channel.Rotation, 0, 4, -5, 7, -8, 10, -11, 12, 0)
                                .Scale(Figure.Body, 0.4f, 1, 1, 1, 0.9f, 1.1f)
                        ),
                    },
                    out overlay.animator
                )
        );
}
