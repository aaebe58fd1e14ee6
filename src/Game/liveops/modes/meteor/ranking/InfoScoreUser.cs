namespace kwb;

/// <summary>One player's line of the ranking.</summary>
public sealed class InfoScoreUser : Component
{
    public Label topText = null!,
        nameUser = null!,
        scoreUser = null!;

    public static Node Build() =>
        Ui.Piece<InfoScoreUser>(row =>
            Ui.Well(
                Ui.Row(
                    Ui.Chip(out row.topText, Tone.Gold),
                    Ui.Heading(out row.nameUser).Left(),
                    Ui.Amount(out row.scoreUser, "icon_DMG")
                )
            )
        );

    // Nothing in the game calls what follows.

    public void LoadDataScoreUser(ScorerUser user)
    {
        this.Show();
        (topText.Text, nameUser.Text, scoreUser.Text) = (
            $"{user.rank}",
            $"{user.nameScorer}_{user.seqIDUser}",
            $"{user.point}"
        );
    }
}
