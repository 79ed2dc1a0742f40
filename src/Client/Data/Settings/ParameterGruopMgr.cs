namespace Vantor.Data.Config;

/// <summary>The game's parameters, such as the position of the sound listener.</summary>
public sealed class ParameterGruopMgr
{
    public Group_Global Global { get; } = new();
}
