namespace Vantor.UI.Guide;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GuidePanel
{
    private const int _nothing = -99;
}
