namespace Vantor.UI.LayoutManager;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class EventPassOn
{
    public bool Enable
    {
        get => enable;
        set
        {
            if (!value)
            {
                EndDragEarly();
            }
            enable = value;
        }
    }
}
