namespace kwb.UI;

// TODO(lobby): a stand-in.
public class BottomTabGroup : Component;
