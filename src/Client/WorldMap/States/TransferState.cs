using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap.StateMachine;

/// <summary>The state of a player's island that jumps: it disappears, and after a moment appears in another place.</summary>
public sealed class TransferState(HomeLogic home) : UnitState(home)
{
    /// <summary>Duration of a jump in seconds.</summary>
    private const float costTime = 1.5f;

    /// <summary>The record of the island after the jump; null while there is no jump.</summary>
    private UnitData? cache_unitData;

    /// <summary>The purpose of the jump.</summary>
    private PathData.ArrivedAttachment _callBackAttachment;

    /// <summary>Seconds since the jump began.</summary>
    private float timer;

    /// <summary>Raised when the island appears at its target, or is so near that it doesn't have to jump. The argument is the purpose of the jump.</summary>
    public event Action<PathData.ArrivedAttachment>? onTransferArrived;

    public override EUnitState eState => EUnitState.Transfer;

    /// <param name="target">The record of the island after the jump.</param>
    public void SetEnterParams(UnitData target, PathData.ArrivedAttachment attachment) => (cache_unitData, _callBackAttachment) = (Copy(target), attachment);

    /// <summary>Hides the island, and moves it to its target at once. Without a target, it appears where it was.</summary>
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
        if (timer <= costTime || cache_unitData is not { } unit)
        {
            timer += deltaTime;
            return;
        }
        unit.state = home.HasPlaceInLine ? EUnitState.Follow : EUnitState.Idle;
        home.layerLogic.AddUnitLogic(unit); // gives the island its new state, which ends the jump
        FaceTarget(_callBackAttachment);
        NotifyArrived(_callBackAttachment);
    }

    public override void OnExit()
    {
        base.OnExit();
        home.Appear();
        cache_unitData = null;
    }

    /// <summary>Raises <see cref="onTransferArrived"/>, and sends a message about the arrival.</summary>
    public void NotifyArrived(PathData.ArrivedAttachment attachment)
    {
        onTransferArrived?.Invoke(attachment);
        Post(SysMessageTypes.SMT_WorldMap_TransferArrived, 0, (home.data.id, attachment));
    }

    /// <summary>
    /// Turns the player's island towards the NPC or monster that was its target. Followers then line up behind it, and not on the target.
    /// </summary>
    private void FaceTarget(PathData.ArrivedAttachment attachment)
    {
        if (attachment.flag is EPathSource.ToTransferNpc or EPathSource.ToTransferMonster && home.layerLogic is HomeLayerLogic layer
            && layer.GetUnitDataByNpcId(attachment.value) is { } target && target.worldPos != home.data.worldPos)
        {
            home.moveState.currentDirection = Vector3.Normalize(target.worldPos - home.data.worldPos);
        }
    }

    private static UnitData Copy(UnitData unit)
    {
        var copy = WorldMapData.CreateUnit(unit.uType)!;
        copy.CloneFrom(unit);
        return copy;
    }
}
