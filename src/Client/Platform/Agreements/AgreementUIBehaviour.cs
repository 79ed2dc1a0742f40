using Vantor.SDK;

namespace Vantor.UI.Account;

/// <summary>Notifies the game when the account SDK shows its question about agreements.</summary>
internal sealed class AgreementUIBehaviour : VantorBehaviourLifeCycleInterface
{
    public void OnPrepared()
    {
    }

    public void OnShow()
    {
        Log.Info("AgreementUIBehaviour OnShow");
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_PLATE_SignAgrement_Show, 0, null); // closes any open web page
    }

    public void OnDismiss() => Log.Info("AgreementUIBehaviour OnDismiss");
}
