namespace Vantor.UI;

/// <summary>The interface's fonts by name.</summary>
public sealed class FontMgr : Sys_Singleton<FontMgr>
{
    private readonly Dictionary<string, EngineObject> _List = [];

    /// <summary>The first font of a name stays.</summary>
    public void AddFont(string name, EngineObject font) => _List.TryAdd(name, font);

    /// <summary>Null stands for the engine's own, which has every script.</summary>
    public EngineObject? GetFont(string name) => _List.GetValueOrDefault(name);
}
