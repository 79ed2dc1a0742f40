namespace Vantor.Data.Config;

/// <summary>Gives access to the game's parameters: named values in named groups.</summary>
public sealed partial class ParameterMgr : Sys_Singleton<ParameterMgr>
{
    private ParameterGruopMgr? _ParameterGruopMgr;

    /// <summary>Returns the object with the groups that the client uses.</summary>
    public ParameterGruopMgr GetParameterGruopMgr() => _ParameterGruopMgr ??= new ParameterGruopMgr();
}
