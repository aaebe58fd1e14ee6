/*
 * Gives hero effects pooled nodes and two more events to react to; what When binds is let go
 * through unbind on destruction.
 */
namespace kwb;

public abstract partial class HeroEffect
{
    /// <summary>Pools a template under its name.</summary>
    protected static void Pool(Node template, int copies) =>
        ObjectPooler.SharedInstance.AddObject(template.Name, template, copies);

    /// <summary>A hidden copy from the pool that <see cref="Pool"/> made.</summary>
    protected static Node Take(Node template, Vector2 position)
    {
        // The template's name is the only key, so Pool must have run for that name before.
        var copy = ObjectPooler.SharedInstance.GetPooledObject(template.Name)!;
        copy.Position = position;
        return copy;
    }

    protected void WhenLastBulletLeaves(Action react) =>
        Hero.ammo.OnAmmoChanged.Add(
            rounds =>
            {
                if (rounds == 0)
                    react();
            },
            this
        );

    /// <summary>
    /// Lambda and handler stay paired in unbind, so several calls each undo their own binding.
    /// </summary>
    protected void When(string notification, NotificationHandler handler)
    {
        this.AddObserver(handler, notification);
        unbind += () => this.RemoveObserver(handler, notification);
    }
}
