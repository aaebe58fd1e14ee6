namespace kwb.UI;

/// <summary>One of the townsfolk steps in and says a line. It runs in real time, since some speak during a pause.</summary>
public sealed class NPCTutorial : Panel
{
    private const float EntranceTime = 0.35f;
    private const float BoxExitTime = 0.2f;
    private const float NodTime = 0.3f;

    /// <summary>In the order of <see cref="NPC_TYPE"/>.</summary>
    private static readonly string[] Cast = ["Mayor", "Builder", "Captain", "Trader", "Professor", "Scout", "Miner"];

    /// <summary>They begin and end at rest, since he stays for his next line, and whoever takes his place fades in over him.</summary>
    private static readonly Clip SpeakerEnters = new Clip(ANIM_FIELD.Anim_NPC_start, EntranceTime)
        .Key("", Channel.Y, 0, 26, 0, 0)
        .Key("", Channel.ScaleY, 1, 1.03f, 0.96f, 1);
    private static readonly Clip SpeakerNods = new Clip(ANIM_FIELD.Anim_NPC_Finish, NodTime)
        .Key("", Channel.Y, 0, -14, 0)
        .Key("", Channel.Rotation, 0, -2.5f, 0);
    private static readonly Clip BoxOpens = new Clip(ANIM_FIELD.Anim_Boxchat_start, 0.18f).Scale("", 0.7f, 1.04f, 1);
    private static readonly Clip BoxCloses = new Clip(ANIM_FIELD.Anim_Boxchat_Finish, BoxExitTime).Scale(
        "",
        1,
        0.9f,
        0
    );

    public List<Node> NPCs = [];
    public Animator npcAnimator = null!;
    public Animator boxChat = null!;
    public Label boxChatText = null!;
    public Button closeBtn = null!;

    /// <summary>The town lies in the dark behind whoever speaks.</summary>
    public bool IsShaded
    {
        set => Node.GetAllInChildren<Covered>(includeInactive: true).Find(piece => piece.covers)?.Node.SetActive(value);
    }

    private Action? closeCB;
    private Routine? transition;

    /// <summary>A line stands there to be read. While one comes or goes, a tap anywhere does nothing, and nothing offers one.</summary>
    private bool IsLineOpen
    {
        get => closeBtn.Enabled;
        set
        {
            closeBtn.Enabled = value;
            closeBtn.Node.Children[0].SetActive(value);
        }
    }

    public static Node Build() =>
        Ui.Overlay<NPCTutorial>(panel =>
            {
                panel.NPCs = [.. Cast.Select(Portrait)];
                return Ui.Layer(
                    Ui.Stack(480, 560, [.. panel.NPCs])
                        .At(Spot.Bottom, -250, 590)
                        .With(
                            new Animator { Clips = new ClipSet(SpeakerEnters, SpeakerNods), RealTime = true },
                            out panel.npcAnimator
                        ),
                    Ui.Window(Ui.Body(out panel.boxChatText).Left().Tall().TextScale(1.2f))
                        .Size(1000, 320)
                        .On(Spot.Bottom, 0, 430)
                        .With(
                            new Animator { Clips = new ClipSet(BoxOpens, BoxCloses), RealTime = true },
                            out panel.boxChat
                        )
                        .Hidden(),
                    Ui.TapAnywhere(out panel.closeBtn)
                );
            })
            .Hidden();

    /// <summary>Says a line and holds the hero until it is tapped away. An unknown line is skipped.</summary>
    public void ShowDialog(int tutID, Action? closeCallback)
    {
        var line = GameDataManager.buildingNPCTutData.listNPCTutorial.Find(record => record.tutID == tutID);
        GameController.instance.hero.allowMove = line is null;
        if (line is null)
        {
            closeCallback?.Invoke();
            return;
        }
        closeCB = closeCallback;
        Show();
        SetNPC(line.tutNPCType);
        LOCHelper.SetTextAndLOCFont(
            boxChatText,
            GameDataManager.SerizielLanguageDataDialog($"INGAME_DIALOG_id-{tutID}")
        );
        Begin(Open());
    }

    /// <summary>Says several lines, a tap for each.</summary>
    public void ShowDialogs(int[] tutIDs, Action? closeCallback) =>
        ShowDialog(tutIDs[0], tutIDs.Length == 1 ? closeCallback : () => ShowDialogs(tutIDs[1..], closeCallback));

    public void HideDialog()
    {
        if (!IsLineOpen)
            return;
        GameController.instance.hero.allowMove = true;
        Begin(Close());
    }

    public void SetNPC(NPC_TYPE npcType)
    {
        foreach (var (index, portrait) in NPCs.Index())
            portrait.SetActive((int)npcType == index + 1);
    }

    protected override void OnFirstFrame() => closeBtn.AddListener(HideDialog);

    private static Node Portrait(string role) =>
        Ui.Layer(
                Ui.Picture($"Townsfolk/{role}").At(Spot.Bottom),
                Ui.Ribbon($"NPC_NAME_{role.ToUpperInvariant()}", Tone.Primary).Scaled(0.72f).On(Spot.Bottom, 0, 24)
            )
            .Named(role)
            .Gradual();

    private void Begin(IEnumerator<Wait> next)
    {
        IsLineOpen = false;
        transition?.Stop();
        transition = Run(next);
    }

    private IEnumerator<Wait> Open()
    {
        boxChat.Hide();
        npcAnimator.Restart(SpeakerEnters.Name);
        yield return Wait.RealSeconds(EntranceTime);
        boxChat.Show();
        boxChat.Restart(BoxOpens.Name);
        IsLineOpen = true;
    }

    private IEnumerator<Wait> Close()
    {
        boxChat.Restart(BoxCloses.Name);
        yield return Wait.RealSeconds(BoxExitTime);
        npcAnimator.Restart(SpeakerNods.Name);
        boxChat.Hide();
        yield return Wait.RealSeconds(NodTime);
        transition = null;
        Hide();
        closeCB?.Invoke();
        if (GameController.instance is { checkPanel: false, endGame: false } game)
            game.ShowNextPanel();
    }
}
