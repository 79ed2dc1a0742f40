namespace Vantor.Data.Config;

/// <summary>The groups of parameters whose values are fixed in the code.</summary>
public sealed class ParameterGruopMgr
{
    public Group_Global Global { get; } = new();
}
