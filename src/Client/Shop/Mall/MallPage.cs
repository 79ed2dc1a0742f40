namespace Vantor.UI.Mall;

/// <summary>A page of the mall. It is made when its tab is first chosen.</summary>
public abstract class MallPage : NestPanelBase_Msg
{
    public MallPanel Mall { protected get; set; } = null!;
}
