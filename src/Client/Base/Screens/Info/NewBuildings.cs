using BuildingMsg;

namespace Vantor.UI.Build;

/// <summary>Presents new kinds of buildings when the player's island is visible and no panel or tutorial is open.</summary>
public sealed class NewBuildings : Component
{
    /// <summary>Seconds without an open panel before the presentation begins. The code that has brought the player to the island may still open a panel.</summary>
    private const float _pauseSeconds = 0.3f;

    /// <summary>The kinds that are still to be presented.</summary>
    private readonly List<int> _newKinds = [];

    /// <summary>Seconds for which nothing has prevented the presentation.</summary>
    private float _idleSeconds;

    protected override void Created() => this.Hear<MSG_RESP_NEW_UNLOCK_BUILD>(SysMessageTypes.SMT_Building_NewUnLock, AddKinds);

    protected override void Frame()
    {
        var canPresent = _newKinds.Count > 0 && SceneController.CurView == E_ViewStatus.HOME && !IsBusy();
        _idleSeconds = canPresent ? _idleSeconds + Time.Delta : 0;
        if (_idleSeconds > _pauseSeconds)
        {
            UIMgr.instance.OpenPanel<UnLockNewBuildingPanel>().OpenView(_newKinds);
            _newKinds.Clear();
        }
    }

    /// <summary>Whether a panel or the tutorial is open.</summary>
    private bool IsBusy()
    {
        var panels = UIMgr.instance;
        return panels.IsGuideRunning() || panels.HasPanel() || panels.HasPanel(UILayer.Input) || panels.HasPanel(UILayer.Tips) || panels.HasPanel(UILayer.Msg);
    }

    private void AddKinds(MSG_RESP_NEW_UNLOCK_BUILD reply) => _newKinds.AddRange(reply.Data.Keys);
}
