namespace Vantor.DevTools.Dungeons;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class DEView
{
    public void UnregisterPanel(string _name) => panels.Remove(_name);
}
