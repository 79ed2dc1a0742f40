using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap.StateMachine;

/// <summary>A home vanishes, and after a moment appears elsewhere.</summary>
public sealed class TransferState(HomeLogic home) : UnitState(home)
{
    /// <summary>Seconds.</summary>
    private const float costTime = 1.5f;

    private UnitData? cache_unitData;
    private PathData.ArrivedAttachment _callBackAttachment;
    private float timer;

    public event Action<PathData.ArrivedAttachment>? onTransferArrived;

    public override EUnitState eState => EUnitState.Transfer;

    /// <param name="target">The unit as it is to be there.</param>
    public void SetEnterParams(UnitData target, PathData.ArrivedAttachment attachment) => (cache_unitData, _callBackAttachment) = (Copy(target), attachment);

    /// <summary>It is there at once, but nobody sees it yet. Without a target it appears where it was.</summary>
    public override void OnEnter()
    {
        base.OnEnter();
        timer = 0;
        cache_unitData ??= Copy(home.data);
        cache_unitData.state = EUnitState.Transfer;
        home.Vanish();
        home.layerLogic.AddUnitLogic(cache_unitData);
    }

    public override void OnUpdate(float deltaTime)
    {
        base.OnUpdate(deltaTime);
        timer += deltaTime;
        if (timer <= costTime + deltaTime || cache_unitData is not { } there)
        {
            return;
        }
        there.state = TeamController.singleton.GetSnakeTeamForwardId(there.id) != 0 ? EUnitState.Follow : EUnitState.Idle;
        home.layerLogic.AddUnitLogic(there);
        Face(_callBackAttachment);
        NotifyArrived(_callBackAttachment);
    }

    public override void OnExit()
    {
        base.OnExit();
        home.Appear();
        cache_unitData = null;
    }

    /// <summary>Tells those who wait for it.</summary>
    public void NotifyArrived(PathData.ArrivedAttachment attachment)
    {
        onTransferArrived?.Invoke(attachment);
        Post(SysMessageTypes.SMT_WorldMap_TransferArrived, 0, (home.data.id, attachment));
    }

    /// <summary>It looks at whomever it has come to, so that those who follow lie behind it and not on his island.</summary>
    private void Face(PathData.ArrivedAttachment purpose)
    {
        if (purpose.flag is EPathSource.ToTransferNpc or EPathSource.ToTransferMonster && home.layerLogic is HomeLayerLogic layer
            && layer.GetUnitDataByNpcId(purpose.value) is { } aim && aim.worldPos != home.data.worldPos)
        {
            home.moveState.currentDirection = Vector3.Normalize(aim.worldPos - home.data.worldPos);
        }
    }

    private static UnitData Copy(UnitData unit)
    {
        var copy = WorldMapData.CreateUnit(unit.uType)!;
        copy.CloneFrom(unit);
        return copy;
    }
}
