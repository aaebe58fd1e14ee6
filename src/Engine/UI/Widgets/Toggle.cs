using System.Diagnostics.CodeAnalysis;

namespace Duskmere.Engine;

/// <summary>A control that is on or off.</summary>
public sealed class Toggle : Selectable
{
    public readonly Signal<bool> Changed = new();

    /// <summary>Shown only while the toggle is on, and only while it is off.</summary>
    public Node? OnLook,
        OffLook;

    /// <summary>Among the toggles of one group, switching one on switches the others off.</summary>
    public ToggleGroup? Group;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (value == isOn)
                return;
            SetSilently(value);
            if (value)
                Group?.SwitchOffAllBut(this);
            Changed.Invoke(value);
        }
    }

    private bool isOn;

    [SetsRequiredMembers]
    public Toggle() => Role = Role.Choice;

    /// <summary>Sets the state without telling anyone.</summary>
    public void SetSilently(bool on)
    {
        isOn = on;
        OnLook?.SetActive(on);
        OffLook?.SetActive(!on);
    }

    private protected override void Act() => IsOn = !IsOn || Group is { AllowsNone: false };
}
