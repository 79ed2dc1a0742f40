namespace Vantor.UI.Mgr;

/// <summary>Messages. The back key leaves them alone.</summary>
public sealed class UIMgr_Msg(Transform canvas) : UIMgr_Base(canvas)
{
    public override void OpenPanel(UIBase aPanelBase)
    {
        base.OpenPanel(aPanelBase);
        if (aPanelBase.LetsTouchesPass)
        {
            aPanelBase.SkinObject.GetOrAddComponent<CanvasGroup>().TakesTouches = false;
        }
    }
}
