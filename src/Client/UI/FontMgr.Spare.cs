namespace Vantor.UI;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class FontMgr
{
    /// <summary>Returns a font. Null stands for the engine's own font, which has the letters of every script.</summary>
    public EngineObject? GetFont(string name) => _List.GetValueOrDefault(name);
}
