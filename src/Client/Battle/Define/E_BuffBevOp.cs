namespace Vantor.Battle.Define;

/// <summary>What happens to a buff.</summary>
public enum E_BuffBevOp
{
    Remove,
    Add,
    Once,
    Trigger,
}
