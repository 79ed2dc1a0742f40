namespace Vantor.UI;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class FontMgr
{
    /// <summary>Stands for the engine's own font.</summary>
    private readonly TextAsset _builtInFont = new([]) { Name = "Arial.ttf" };

    /// <summary>Returns a font, or the engine's own if there is none with this name.</summary>
    public EngineObject GetFont(string name) => _List.GetValueOrDefault(name, _builtInFont);
}
