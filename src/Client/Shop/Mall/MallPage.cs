namespace Vantor.UI.Mall;

/// <summary>A page of the mall. It is made when its tab is first chosen.</summary>
public abstract class MallPage : NestPanelBase_Msg
{
    public MallPanel Mall { protected get; set; } = null!;

    /// <summary>Its tab is the chosen one. Chosen again, a page shows how things stand.</summary>
    public bool IsShown => Owner.ActiveSelf;
}
