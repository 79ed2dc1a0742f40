namespace Vantor.UI.Mall;

/// <summary>Base class of the mall's pages. A page is created when its tab is first selected.</summary>
public abstract class MallPage : NestPanelBase_Msg
{
    public MallPanel Mall { protected get; set; } = null!;

    /// <summary>Whether the page's tab is selected. Hidden pages needn't be updated: selecting their tab does so.</summary>
    public bool IsShown => Owner.ActiveSelf;
}
