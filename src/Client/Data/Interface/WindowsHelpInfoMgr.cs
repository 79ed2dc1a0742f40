namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the help pages for features.</summary>
public sealed class WindowsHelpInfoMgr
{
    public WindowsHelpInfoList _WindowsHelpInfoList = SchemeTable.Read<WindowsHelpInfoList>();

    public WindowsHelpInfo? GetWindowsHelpInfo(FunctionOpenType aType) => _WindowsHelpInfoList._List.GetValueOrDefault((int)aType);
}
