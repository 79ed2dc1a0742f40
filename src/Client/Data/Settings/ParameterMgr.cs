namespace Vantor.Data.Config;

/// <summary>Named values in named groups, set by designers. The methods return the caller's default if a value is missing or can't be read.</summary>
public sealed partial class ParameterMgr : Sys_Singleton<ParameterMgr>
{
    private ParameterGruopMgr? _ParameterGruopMgr;

    /// <summary>Returns the object with all groups, and reads them at the first call.</summary>
    public ParameterGruopMgr GetParameterGruopMgr() => _ParameterGruopMgr ??= new ParameterGruopMgr();
}
