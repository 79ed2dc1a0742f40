namespace Vantor.UI.LayoutManager;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class EventPassOn
{
    /// <summary>Whether touches on the cell are passed on to the list behind it. False also ends a drag.</summary>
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
