using Vantor.Controller.Sound;
using Vantor.UI.UIAnimation;

namespace Vantor.UI;

/// <summary>The named controls of a skin: code finds them here, never by their place in the skin.</summary>
public sealed class ControlIndex : Component
{
    public List<string> ControNamelList = [];
    public List<SceneObject> ControObjlList = [];

    /// <summary>The first control of this name, or null.</summary>
    public SceneObject? GetObject(string ObjectName)
    {
        var index = ControNamelList.IndexOf(ObjectName);
        return index < 0 || index >= ControObjlList.Count ? null : ControObjlList[index];
    }

    /// <summary>
    /// A component of the control of this name, or null. A button gets its click sound and its press animation with it,
    /// unless the skin gives it its own.
    /// </summary>
    public T? GetObjectComponent<T>(
        string ObjectName, ButtonSoundType SoundType = ButtonSoundType.Nomal, ButtonAnimatonType AniTyp = ButtonAnimatonType.NORMAL) where T : class
    {
        var control = GetObject(ObjectName);
        var found = control == null ? null : control.GetComponent<T>();
        if (found is Button button)
        {
            ButtonCtrl.Equip(button, SoundType, AniTyp);
        }
        return found;
    }

    /// <summary>A component that the skin must have.</summary>
    public T Get<T>(string name) where T : class => GetObjectComponent<T>(name) ?? throw Missing($"no {typeof(T).Name} {name}");

    /// <summary>An object that the skin must have.</summary>
    public SceneObject Get(string name) => GetObject(name) is var found && found != null ? found : throw Missing($"nothing named {name}");

    public void OnClick(string button, Action action) => Get<Button>(button).Clicked.Add(action);

    /// <summary>A red dot that is seen while something waits.</summary>
    public void ShowWhile(string dot, Func<bool> isWaiting) => Owner.GetOrAddComponent<RedDots>().Add(Get(dot), isWaiting);

    private InvalidOperationException Missing(string what) => new($"The skin {Owner.Name} has {what}");
}
