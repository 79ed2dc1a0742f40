namespace Vantor.DevTools.Dungeons;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class Center
{
    /// <summary>Whether the parts of the editor share a data object of this type.</summary>
    public bool HasData<T>() => datas.ContainsKey(typeof(T));

    public void UnregisterData<T>() => datas.Remove(typeof(T));
}
