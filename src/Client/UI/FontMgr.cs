namespace Vantor.UI;

/// <summary>The fonts from the game's assets. Nothing uses them yet, because the interface has the engine's own font.</summary>
public sealed partial class FontMgr : Sys_Singleton<FontMgr>
{
    /// <summary>The fonts by name. <see cref="GetFont"/> returns them.</summary>
    private readonly Dictionary<string, EngineObject> _List = [];

    /// <summary>Adds a font, unless there already is one with this name.</summary>
    public void AddFont(string name, EngineObject font) => _List.TryAdd(name, font);
}
