namespace kwb.UI;

/// <summary>Marks what a <see cref="Widget{T}"/> is filled from.</summary>
public interface IUIProperties;

/// <summary>Shows one set of properties, on the panel of its node if that has one.</summary>
public abstract class Widget<T> : Component
    where T : IUIProperties
{
    public virtual void Show() => Get<Panel>()?.Show();

    public virtual void Hide() => Get<Panel>()?.Hide();

    public abstract void SetProperties(T properties);
}
