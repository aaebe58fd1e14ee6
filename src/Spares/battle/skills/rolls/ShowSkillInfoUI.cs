/*
 * Builds a card from a skill's icon, name and description, and runs a callback when it is told to
 * hide. SetData fills the card and replaces the pending callback; Hide uses that callback up.
 */
namespace kwb.UI;

/// <summary>A skill's detail card.</summary>
public sealed class ShowSkillInfoUI : UITweener
{
    public PowerupIcon skillInfo = null!;

    private Action? closeCallback;

    public static Node Build() =>
        Ui.Piece<ShowSkillInfoUI>(info =>
        {
            var card = new PowerupDescription();
            var entry = info.skillInfo = new PowerupIcon { description = card };
            var face = card.Compose(Ui.IconFrame(out entry.iconBg, out entry.iconImage, size: 108));
            card.icon = entry.iconImage;
            card.PlaceDescription(new Vector2(0, -200));
            card.nameText.Node.Fill(new Padding(140, 16, 16, 24));
            return Ui.Stack(322, 150, face).With(entry);
        });

    public void SetData(SkillData skill, Action? closeCB) => (skillInfo.data, closeCallback) = (skill, closeCB);

    public override void Show() { }

    public override void SetOff() { }

    /// <summary>
    /// The callback is cleared before it runs, so a second Hide, even one made from inside the
    /// callback, does not run it again.
    /// </summary>
    public override void Hide()
    {
        var callback = closeCallback;
        closeCallback = null;
        callback?.Invoke();
    }
}
