/*
 * Keeps a running total of wood and sends listeners the new total.
 */
namespace kwb.Player;

// TODO(battle/hero): a stand-in.
public class PlayerWood : Component
{
    public Signal<float> OnWoodChanged = new();
    public float totalWood;

    public void GainWood(float amount) => SetWood(amount);

    public void SetWood(float amount) => OnWoodChanged.Invoke(totalWood += amount);
}
