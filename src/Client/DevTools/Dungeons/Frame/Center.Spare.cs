namespace Vantor.DevTools.Dungeons;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class Center
{
    public bool HasData<T>() => datas.ContainsKey(typeof(T));

    public void UnregisterData<T>() => datas.Remove(typeof(T));
}
