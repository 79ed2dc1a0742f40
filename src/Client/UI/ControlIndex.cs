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
        return index < 0 ? null : ControObjlList[index];
    }

    public T? GetObjectComponent<T>(string ObjectName) where T : class
    {
        var control = GetObject(ObjectName);
        return control == null ? null : control.GetComponent<T>();
    }
}
