namespace kwb.UI;

/// <summary>A screen, popup or overlay: shown and hidden through its <see cref="Group"/> and the tweeners below it.</summary>
public class Panel : Component
{
    /// <summary>Takes the focus when the panel opens while a gamepad is connected.</summary>
    public Selectable? gamepadDefaultSelectable;

    /// <summary>The area round the panel, if a tap there closes it.</summary>
    public Button? defaultCloseBtn;
    public Button? closeButton;

    /// <summary>Run once, by the next <see cref="Hide"/>.</summary>
    [Transient]
    public Action? closeCallback;

    public Group canvasGroup => Node.GetOrAdd<Group>();
    public bool active => Node.IsActive && canvasGroup.Alpha == 1;

    public bool interactable
    {
        get => canvasGroup.Interactable;
        set => canvasGroup.Interactable = canvasGroup.BlocksPointer = value;
    }

    /// <summary>The parent that <see cref="UIUtils"/> makes it under, if it is a popup.</summary>
    protected internal virtual Node Layer => UIUtils.SharedInstance.above_header_transform;

    public virtual void Show()
    {
        bool wasUnseen = Node.IsActive && !active;
        Node.Show();
        SetSeen(true);
        // Those of a hidden panel appear with its node.
        if (wasUnseen)
            Node.GetAllInChildren<Selectable>().ForEach(static control => control.AppearsIn(0));
        foreach (var tweener in Node.GetAllInChildren<UITweener>())
            tweener.Show();
        if (Input.GamepadConnected)
            SelectDefault();
    }

    /// <summary>Does nothing on a panel that is not active; its close callback then waits for a later call.</summary>
    public virtual void Hide()
    {
        if (!Node.IsActive)
            return;
        HideKeepAlive();
        Node.Hide();
        // Cleared first, so that the callback can set the next one.
        var callback = closeCallback;
        closeCallback = null;
        callback?.Invoke();
    }

    /// <summary>Makes the panel unseen but leaves its node active and its close callback set.</summary>
    public void HideKeepAlive()
    {
        if (!Node.IsActive)
            return;
        SetSeen(false);
        foreach (var tweener in Node.GetAllInChildren<UITweener>())
            tweener.Hide();
    }

    public void SelectDefault()
    {
        if (gamepadDefaultSelectable is not null)
            Focus.Offer(gamepadDefaultSelectable);
    }

    public void SetCloseCallBack(Action? callback) => closeCallback = callback;

    private void SetSeen(bool isSeen)
    {
        (canvasGroup.Alpha, interactable) = (isSeen ? 1 : 0, isSeen);
        Covered.Reconsider();
    }

    protected override void OnCreate() => interactable = false;

    protected override void OnFirstFrame()
    {
        defaultCloseBtn?.AddListener(Hide);
        closeButton?.AddListener(Hide);
    }

    // Nothing in the game calls what follows.

    public Button? CloseButton => closeButton;

    /// <summary>Puts every tweener in its hidden pose, a frame from now.</summary>
    public IEnumerator<Wait> SetOffNextFrame()
    {
        yield return Wait.Frame;
        foreach (var tweener in Node.GetAllInChildren<UITweener>())
            tweener.SetOff();
    }
}
