namespace Vantor.Data.Config;

/// <summary>The built-in groups of parameters.</summary>
public sealed class ParameterGruopMgr
{
    public Group_Global Global { get; } = new();
}
