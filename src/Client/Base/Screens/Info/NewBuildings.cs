using BuildingMsg;

namespace Vantor.UI.Build;

/// <summary>Presents new kinds of buildings at home, as soon as nothing else wants the player's attention.</summary>
public sealed class NewBuildings : Component
{
    /// <summary>The home stands free for so long first: whatever has led the player here may still tell him something.</summary>
    private const float _pause = 0.3f;

    private readonly List<int> _waiting = [];
    private float _free;

    protected override void Created() => this.Hear<MSG_RESP_NEW_UNLOCK_BUILD>(SysMessageTypes.SMT_Building_NewUnLock, On_SMT_Building_NewUnLock);

    protected override void Frame()
    {
        _free = _waiting.Count > 0 && SceneController.CurView == E_ViewStatus.HOME && !IsBusy() ? _free + Time.Delta : 0;
        if (_free > _pause)
        {
            UIMgr.instance.OpenPanel<UnLockNewBuildingPanel>().OpenView(_waiting);
            _waiting.Clear();
        }
    }

    private bool IsBusy()
    {
        var panels = UIMgr.instance;
        return panels.IsGuideRunning() || panels.HasPanel() || panels.HasPanel(UILayer.Input) || panels.HasPanel(UILayer.Tips) || panels.HasPanel(UILayer.Msg);
    }

    private void On_SMT_Building_NewUnLock(MSG_RESP_NEW_UNLOCK_BUILD reply) => _waiting.AddRange(reply.Data.Keys);
}
