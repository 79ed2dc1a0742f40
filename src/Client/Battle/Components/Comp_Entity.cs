namespace Vantor.Battle.Components;

/// <summary>What everything in a battle has.</summary>
public sealed class Comp_Entity : IAutoReset
{
    /// <summary>The battle's number for it; -1 for none.</summary>
    public int MarkID = -1;

    /// <summary>To what it belongs, as a building to its plot; -1 for nothing.</summary>
    public int ParentMarkID = -1;
    public string Name = "";
    public E_Entity eEntity;

    public void Reset()
    {
        MarkID = -1;
        ParentMarkID = -1;
        Name = "";
        eEntity = E_Entity.eNull;
    }
}
