namespace Vantor.Data.Config;

/// <summary>The parameters whose values are fixed in the code. So far they are in one group.</summary>
public sealed class ParameterGruopMgr
{
    public Group_Global Global { get; } = new();
}
