namespace Vantor.UI.Mall;

/// <summary>Base class of the mall's pages. A page is created when its tab is first selected.</summary>
public abstract class MallPage : NestPanelBase_Msg
{
    public MallPanel Mall { protected get; set; } = null!;

    /// <summary>Whether the page's tab is selected. A hidden page needs no updates: selecting its tab updates it.</summary>
    public bool IsShown => Owner.ActiveSelf;
}
