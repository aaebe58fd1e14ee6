namespace kwb;

/// <summary>The hands that lead from the first chest to the first filled slot.</summary>
public sealed class SideKickTutorial : Component
{
    /// <summary>The steps, by what the player has done.</summary>
    public const int ChestOpened = 1,
        SlotTapped = 2,
        Equipped = 3;

    /// <summary>Saves know the step by this name.</summary>
    private const string Preference = "PlayerScore";

    public List<Node> listHandTut = [];

    public static int pointHand => Prefs.Player.GetInt(Preference);

    /// <summary>Goes on to a step, unless that has been reached before.</summary>
    public static void Reach(int step, TutorialStep? report = null)
    {
        if (pointHand >= step)
            return;
        Prefs.Player.SetInt(Preference, step);
        Prefs.Save();
        if (report is not null)
            HalvoTracking.Instance.Track_Client_Tutorial(report);
    }

    public void InitData()
    {
        // On another machine the steps begin anew: the first would lead to a chest that asks for gems by now, and the last
        // would take the only side-kick out of his slot.
        var isPointless =
            (pointHand < ChestOpened && GameDataManager.LoginData.sidekick_key == 0)
            || (pointHand == SlotTapped && OwnedSideKicks.State.SideKicks is [])
            || OwnedSideKicks.Slots.Any(static id => id != 0);
        foreach (var (step, hand) in listHandTut.Index())
            hand.SetActive(step == pointHand && !isPointless);
    }

    /// <summary>Gives a screen a hand over each step's target.</summary>
    public static SideKickTutorial Over(Node screen, params Node[] targets) =>
        screen.Add(
            new SideKickTutorial
            {
                listHandTut =
                [
                    .. targets.Select(target =>
                        target.AddChild(Ui.Icon("Icons/Hand", 130).On(Spot.Right, -20, -50).Bobbing().Hidden())
                    ),
                ],
            }
        );
}
