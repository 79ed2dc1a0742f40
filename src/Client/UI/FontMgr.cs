namespace Vantor.UI;

/// <summary>The interface's fonts by name.</summary>
public sealed partial class FontMgr : Sys_Singleton<FontMgr>
{
    private readonly Dictionary<string, EngineObject> _List = [];

    /// <summary>Adds a font, unless there already is one with this name.</summary>
    public void AddFont(string name, EngineObject font) => _List.TryAdd(name, font);
}
