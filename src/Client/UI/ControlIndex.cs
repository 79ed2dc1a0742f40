using Vantor.Controller.Sound;
using Vantor.UI.UIAnimation;

namespace Vantor.UI;

/// <summary>The named controls of a skin. Code finds them by their names, wherever they are in the skin.</summary>
public sealed class ControlIndex : Component
{
    /// <summary>The names of the controls.</summary>
    public List<string> ControNamelList = [];

    /// <summary>The controls, in the order of <see cref="ControNamelList"/>.</summary>
    public List<SceneObject> ControObjlList = [];

    /// <summary>Returns the first control with this name, or null.</summary>
    public SceneObject? GetObject(string ObjectName)
    {
        var index = ControNamelList.IndexOf(ObjectName);
        return index < 0 || index >= ControObjlList.Count ? null : ControObjlList[index];
    }

    /// <summary>
    /// Returns a component of the control with this name, or null. A button also gets a click sound and a click animation,
    /// unless its skin defines its own.
    /// </summary>
    /// <param name="SoundType">Only <c>Nomal</c> and <c>Selected</c> add a sound.</param>
    public T? GetObjectComponent<T>(
        string ObjectName, ButtonSoundType SoundType = ButtonSoundType.Nomal, ButtonAnimatonType AniTyp = ButtonAnimatonType.NORMAL) where T : class
    {
        var control = GetObject(ObjectName);
        var found = control == null ? null : control.GetComponent<T>();
        if (found is Button button)
        {
            ButtonCtrl.AddClickEffects(button, SoundType, AniTyp);
        }
        return found;
    }

    /// <summary>Returns a component of the control with this name. Throws an exception if the skin doesn't have it.</summary>
    public T Get<T>(string name) where T : class => GetObjectComponent<T>(name) ?? throw CreateError($"no {typeof(T).Name} {name}");

    /// <summary>Returns the control with this name. Throws an exception if the skin doesn't have it.</summary>
    public SceneObject Get(string name) => GetObject(name) is var found && found != null ? found : throw CreateError($"no control {name}");

    public void OnClick(string button, Action action) => Get<Button>(button).Clicked.Add(action);

    /// <summary>Shows a red dot while a rule returns true. A new rule replaces the old one.</summary>
    public void ShowWhile(string dot, Func<bool> isVisible) => Owner.GetOrAddComponent<RedDots>().ShowWhile(Get(dot), isVisible);

    /// <summary>Shows a red dot with a number while the number is above 0.</summary>
    public void ShowCount(string dot, Func<int> count) => Owner.GetOrAddComponent<RedDots>().ShowCount(Get(dot), count);

    private InvalidOperationException CreateError(string problem) => new($"The skin {Owner.Name} has {problem}");
}
