namespace kwb.UI;

public static class HomeButtonExtensions
{
    extension(Button button)
    {
        /// <summary>The rules of one of the home screen's buttons.</summary>
        public HomeButton Door => button.Node.Require<HomeButton>();
    }
}
