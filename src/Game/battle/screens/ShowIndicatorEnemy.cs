/*
 * Answers a request for a spawn position with its own position plus the given offset; slot count
 * and mob flag have no influence.
 */
namespace kwb;

// TODO(battle/screens): a stand-in.
public class ShowIndicatorEnemy : Component
{
    public static Node Build() => new Node("SpawnZone").With(new ShowIndicatorEnemy());

    public Vector2 GetRandomSpawnPosition(int countSlot, bool isMob, float tmp_add_x, float tmp_add_y) =>
        Position + new Vector2(tmp_add_x, tmp_add_y);

    public void ShowIndicator(int id, int number) { }

    public void HideIndicator() { }
}
