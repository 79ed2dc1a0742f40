namespace Vantor.Engine;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class InputField
{
    /// <summary>Index in the text where typing continues. Setting it clears the selection.</summary>
    public int Caret { get => _caret; set => MoveCaret(value, keepsAnchor: false); }
}
