namespace Vantor.UI.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class UIMgr_Base
{
    protected Transform _tf => canvas;
}
