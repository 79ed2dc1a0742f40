using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap.States;

/// <summary>A unit vanishes, and after a moment appears elsewhere.</summary>
public sealed class TransferState(UnitLogic unitLogic) : UnitState(unitLogic)
{
    public event Action<PathData.ArrivedAttachment>? onTransferArrived;

    public override EUnitState eState => EUnitState.Transfer;

    /// <param name="target">The unit as it is to be there.</param>
    public void SetEnterParams(UnitData target, PathData.ArrivedAttachment attachment)
    {
    }

    /// <summary>Tells those who wait for it.</summary>
    public void NotifyArrived(PathData.ArrivedAttachment attachment) => onTransferArrived?.Invoke(attachment);
}
