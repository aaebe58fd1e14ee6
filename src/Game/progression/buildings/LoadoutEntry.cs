namespace kwb.UI;

/// <summary>The building tab's button for the gear, the side-kicks or the mounts.</summary>
public sealed class LoadoutEntry : Component
{
    public Button button = null!;
    public Image icon = null!,
        badge = null!;
    public Node lockMark = null!;

    public void ShowLock(bool isLocked)
    {
        // Its tap still comes here, to be told what opens it.
        (button.Interactable, button.Refusal) = (!isLocked, button.Activate);
        // As on the tabs, the lock takes the picture's place.
        icon.Color = isLocked ? Color.Clear : Color.White;
        lockMark.SetActive(isLocked);
    }

    /// <summary>While it is locked, says what opens it.</summary>
    public bool Admits(string titleKey, string hintKey)
    {
        if (lockMark.ActiveSelf)
            Lobby.blockInfo.OnShowInfo(LOCHelper.GetLOCText(titleKey), LOCHelper.GetLOCText(hintKey), Position);
        return !lockMark.ActiveSelf;
    }

    public static Node Build(out LoadoutEntry entry, string name, string picture, string captionKey, Tone tone) =>
        Ui.Piece(
                out entry,
                made =>
                    Ui.Button(
                            out made.button,
                            tone,
                            Ui.Column(
                                    Ui.Icon(out made.icon, picture, 92).With(made.lockMark = Ui.Icon("Icons/Lock", 88)),
                                    Ui.Number(captionKey).TextScale(0.8f)
                                )
                                .Gap(0)
                        )
                        .Size(260, 166)
                        .With(Ui.Badge(out _, News.Choice).As(out made.badge))
            )
            .Named(name);
}
