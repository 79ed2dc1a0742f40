namespace Vantor.SDK;

/// <summary>
/// Base class of the SDK's own screens. The game creates them from skins, in which parts are found by name. Missing parts are ignored.
/// </summary>
public abstract class VantorScreen : Component
{
    private VantorBehaviourLifeCycleInterface? _lifeCycle;

    protected static VantorI18N Texts => ModulesManager.ShareInstance.Get<VantorI18N>();

    /// <summary>Name of the screen in the log.</summary>
    protected virtual string TAG => GetType().Name;

    private protected static VantorConfigurationProvider Game => VantorConfigurationManager.Configuration.Game;

    /// <param name="skin">Name of the skin.</param>
    /// <param name="lifeCycle">Optional callbacks for the opening and closing of the screen.</param>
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

    /// <summary>Called when the player presses the back key. Does nothing by default, because most screens need a decision.</summary>
    public virtual void GoBack()
    {
    }

    protected override void Destroyed() => _lifeCycle?.OnDismiss();

    /// <summary>Returns the first part of the screen with this name, or null.</summary>
    protected virtual SceneObject? Find(string name)
    {
        foreach (var element in Owner.GetComponentsInChildren<RectTransform>(includeInactive: true))
        {
            if (element.Owner.Name == name)
            {
                return element.Owner;
            }
        }
        return null;
    }

    /// <param name="logName">Name of the text in the log; empty if it isn't logged.</param>
    protected void Write(string name, string text, string logName = "")
    {
        if (logName != "")
        {
            UniformLogger.Info(TAG, $"{logName}:{text}");
        }
        var label = Find(name);
        if (label != null)
        {
            label.GetComponentsInChildren<Label>(includeInactive: true)[0].Text = Label.Escape(text); // may contain a player's own words
        }
    }

    /// <summary>Shows or hides the part of the screen with this name.</summary>
    protected void Show(string name, bool isShown)
    {
        var part = Find(name);
        if (part != null)
        {
            part.SetActive(isShown);
        }
    }

    /// <summary>Sets the action of a button, in place of an earlier one.</summary>
    protected void OnClick(string name, Action action)
    {
        var button = Find(name);
        if (button != null)
        {
            button.GetComponent<Button>()!.Clicked.Clear();
            button.GetComponent<Button>()!.Clicked.Add(action);
        }
    }

    /// <summary>Makes a button close the screen and then run the action.</summary>
    protected void CloseOnClick(string name, Action? action = null) => OnClick(name, () =>
    {
        Close();
        action?.Invoke();
    });
}
