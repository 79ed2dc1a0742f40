namespace Vantor.UI.Mgr;

/// <summary>Manages the panels with short messages to the player. The back key doesn't close them.</summary>
public sealed class UIMgr_Msg(Transform canvas) : UIMgr_Base(canvas)
{
    public override void OpenPanel(UIBase panel)
    {
        base.OpenPanel(panel);
        if (panel.LetsClicksPass)
        {
            panel.SkinObject.GetOrAddComponent<CanvasGroup>().TakesTouches = false;
        }
    }
}
