using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap.States;

/// <summary>A unit vanishes, and after a moment appears elsewhere.</summary>
public sealed class TransferState(UnitLogic unitLogic) : UnitState(unitLogic)
{
    private const int _leaves = 2132;
    private const int _appears = 2133;

    /// <summary>Seconds.</summary>
    private const float costTime = 1.5f;

    private UnitData? cache_unitData;
    private PathData.ArrivedAttachment _callBackAttachment;
    private float timer;

    public event Action<PathData.ArrivedAttachment>? onTransferArrived;

    public override EUnitState eState => EUnitState.Transfer;

    private bool IsOwn => unitLogic.data.uType == EUnitType.Home && unitLogic.data.id == PlayerSys.GetInstance().GetUserId();

    /// <param name="target">The unit as it is to be there.</param>
    public void SetEnterParams(UnitData target, PathData.ArrivedAttachment attachment) => (cache_unitData, _callBackAttachment) = (Copy(target), attachment);

    /// <summary>It is there at once, but nobody sees it yet. Without a target it appears where it was.</summary>
    public override void OnEnter()
    {
        base.OnEnter();
        timer = 0;
        cache_unitData ??= Copy(unitLogic.data);
        cache_unitData.state = EUnitState.Transfer;
        if (IsOwn)
        {
            WorldMapCameraImpl.GetInstance().SetCameraFreeze(true);
        }
        PlayEffect(_leaves);
        ShowIsland(false);
        unitLogic.layerLogic.AddUnitLogic(cache_unitData);
    }

    public override void OnUpdate(float deltaTime)
    {
        base.OnUpdate(deltaTime);
        timer += deltaTime;
        if (timer <= costTime || cache_unitData is not { } there)
        {
            return;
        }
        there.state = TeamController.singleton.GetSnakeTeamForwardId(there.id) != 0 ? EUnitState.Follow : EUnitState.Idle;
        unitLogic.layerLogic.AddUnitLogic(there);
        NotifyArrived(_callBackAttachment);
    }

    public override void OnExit()
    {
        base.OnExit();
        PlayEffect(_appears);
        ShowIsland(true);
        if (IsOwn)
        {
            WorldMapCameraImpl.GetInstance().SetFollowTarget(unitLogic.data.worldPos);
            WorldMapCameraImpl.GetInstance().SetCameraFreeze(false);
            if (unitLogic.layerLogic.mapLogic.map is MainMap main)
            {
                main.isInSiegeArea = false;
            }
        }
        unitLogic.layerLogic.AskForRefresh(unitLogic.data.worldPos);
        cache_unitData = null;
    }

    /// <summary>Tells those who wait for it.</summary>
    public void NotifyArrived(PathData.ArrivedAttachment attachment)
    {
        onTransferArrived?.Invoke(attachment);
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_WorldMap_TransferArrived, 0, (unitLogic.data.id, attachment));
    }

    private static UnitData Copy(UnitData unit)
    {
        var copy = WorldMapData.CreateUnit(unit.uType)!;
        copy.CloneFrom(unit);
        return copy;
    }

    private void PlayEffect(int id) => unitLogic.layerLogic.mapLogic.homeLayerLogic.view.CreateTransferEffect(unitLogic.data.worldPos, id);

    private void ShowIsland(bool isOn)
    {
        var island = unitLogic.view == null ? null : unitLogic.view.GetViewGo(EViewGo.Island);
        if (island != null)
        {
            island.SetActive(isOn);
        }
    }
}
