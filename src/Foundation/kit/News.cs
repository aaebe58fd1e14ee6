namespace kwb;

/// <summary>What the mark on a control tells. Of several, the last one listed here has the word.</summary>
public enum News
{
    None,

    /// <summary>Something could be bought, watched, raised, played or read: a quiet dot.</summary>
    Choice,

    /// <summary>Something waits to be claimed, and asks nothing in return: the red "!".</summary>
    Gift,
}

public static class NewsExtensions
{
    extension(News news)
    {
        public string Picture => news == News.Gift ? "Icons/Alert" : "Icons/Dot";

        public News If(bool holds) => holds ? news : News.None;

        public News Or(News other) => news > other ? news : other;
    }

    extension(Node badge)
    {
        /// <summary>Shows or hides a <see cref="Ui.Badge"/>, in the look of its news.</summary>
        public void Tell(News news)
        {
            badge.SetActive(news != News.None);
            if (news == News.None)
                return;
            badge.Require<Image>().Sprite = Art.Get(news.Picture);
            badge.Require<Sway>().Enabled = news == News.Gift;
        }
    }
}
