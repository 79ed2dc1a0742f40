namespace Vantor.SDK;

/// <summary>
/// A screen of the SDK's own. The game makes it from a skin, whose parts have the names that the screen asks for; what isn't there is
/// left out.
/// </summary>
public abstract class VantorScreen : Component
{
    private VantorBehaviourLifeCycleInterface? _lifeCycle;

    protected static VantorI18N Texts => ModulesManager.ShareInstance.Get<VantorI18N>();

    /// <summary>Under which name the log tells of it.</summary>
    protected virtual string TAG => GetType().Name;

    private protected static VantorConfigurationProvider Game => VantorConfigurationManager.Configuration.Game;

    /// <param name="skin">Its name.</param>
    /// <param name="lifeCycle">Hears when it is there, and when it is gone.</param>
    public static T Open<T>(string skin, VantorBehaviourLifeCycleInterface? lifeCycle = null) where T : VantorScreen, new()
    {
        lifeCycle?.OnPrepared();
        var screen = Game.ShowScreen<T>(skin);
        screen._lifeCycle = lifeCycle;
        lifeCycle?.OnShow();
        return screen;
    }

    public void Close()
    {
        UniformLogger.Info(TAG, "OnClose");
        Game.HideScreen(this);
    }

    /// <summary>The back key. What asks for a decision waits for one.</summary>
    public virtual void GoBack()
    {
    }

    protected override void Destroyed() => _lifeCycle?.OnDismiss();

    /// <summary>The first of this name below the screen, or null.</summary>
    protected virtual SceneObject? Find(string name)
    {
        foreach (var place in Owner.GetComponentsInChildren<RectTransform>(includeInactive: true))
        {
            if (place.Owner.Name == name)
            {
                return place.Owner;
            }
        }
        return null;
    }

    /// <param name="role">What the log calls it. Empty for what it needn't tell.</param>
    protected void Write(string name, string text, string role = "")
    {
        if (role != "")
        {
            UniformLogger.Info(TAG, $"{role}:{text}");
        }
        var label = Find(name);
        if (label != null)
        {
            label.GetComponentsInChildren<Label>(includeInactive: true)[0].Text = Label.Escape(text); // players have chosen some of it
        }
    }

    protected void Show(string name, bool isShown)
    {
        var part = Find(name);
        if (part != null)
        {
            part.SetActive(isShown);
        }
    }

    /// <summary>In place of what it did before.</summary>
    protected void OnClick(string name, Action action)
    {
        var button = Find(name);
        if (button != null)
        {
            button.GetComponent<Button>()!.Clicked.Clear();
            button.GetComponent<Button>()!.Clicked.Add(action);
        }
    }

    /// <summary>The button ends the screen, and does what its host wants.</summary>
    protected void CloseWith(string name, Action? action = null) => OnClick(name, () =>
    {
        Close();
        action?.Invoke();
    });
}
