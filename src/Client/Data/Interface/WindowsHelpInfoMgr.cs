namespace Vantor.Data.Scheme.Mgr;

/// <summary>The pages that explain a function of the game.</summary>
public sealed class WindowsHelpInfoMgr
{
    public WindowsHelpInfoList _WindowsHelpInfoList = SchemeTable.Read<WindowsHelpInfoList>();

    public WindowsHelpInfo? GetWindowsHelpInfo(FunctionOpenType aType) => _WindowsHelpInfoList._List.GetValueOrDefault((int)aType);
}
