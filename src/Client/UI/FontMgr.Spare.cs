namespace Vantor.UI;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class FontMgr
{
    /// <summary>Returns a font, or null if there is none with this name.</summary>
    public EngineObject? GetFont(string name) => _List.GetValueOrDefault(name);
}
