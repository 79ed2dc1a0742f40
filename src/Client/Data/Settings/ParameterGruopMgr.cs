namespace Vantor.Data.Config;

/// <summary>The groups of parameters that are built in.</summary>
public sealed class ParameterGruopMgr
{
    public Group_Global Global { get; } = new();
}
