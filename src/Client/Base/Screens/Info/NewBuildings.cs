using BuildingMsg;

namespace Vantor.UI.Build;

/// <summary>Presents new kinds of buildings when the player's island is visible and no panel or tutorial is open.</summary>
public sealed class NewBuildings : Component
{
    /// <summary>Seconds without an open panel before the presentation begins. Whatever has led the player to the island may still open one.</summary>
    private const float _pauseSeconds = 0.3f;

    private readonly List<int> _waiting = [];
    private float _idleSeconds;

    protected override void Created() => this.Hear<MSG_RESP_NEW_UNLOCK_BUILD>(SysMessageTypes.SMT_Building_NewUnLock, On_SMT_Building_NewUnLock);

    protected override void Frame()
    {
        _idleSeconds = _waiting.Count > 0 && SceneController.CurView == E_ViewStatus.HOME && !IsBusy() ? _idleSeconds + Time.Delta : 0;
        if (_idleSeconds > _pauseSeconds)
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
