namespace kwb.UI;

// TODO(battle/screens): the dialog panel, with its portraits and its closing.
public class NPCTutorial : Panel;
