namespace kwb;

/// <summary>The layout that both views of the ranking have: a list in a window, and a page of help.</summary>
internal static class RankingView
{
    public static Node Build(
        string title,
        Node row,
        out Button close,
        out Button help,
        out Node helpPage,
        out Button closeHelp
    ) =>
        Ui.Shaded(
                Ui.Window(Ui.List(out _, 1000, row.Hidden()), Ui.IconButton(out help, "Icons/Help"))
                    .Width(960)
                    .Headed(Ui.Ribbon(title))
                    .With(Ui.CloseButton(out close)),
                helpPage = Ui.Shaded(
                        Ui.Window(Ui.Body("METEOR_FALL_RANKING_RULES")).Width(840).With(Ui.CloseButton(out closeHelp))
                    )
                    .Hidden()
            )
            .Hidden();
}
