namespace Vantor.Data.Scheme.Info;

/// <summary>The help pages of each feature.</summary>
[Table("WindowsHelp.txt")]
public sealed class WindowsHelpInfoList
{
    /// <summary>By <see cref="FunctionOpenType"/>.</summary>
    public Dictionary<int, WindowsHelpInfo> _List;
}

public sealed class WindowsHelpInfo
{
    [TextId] public int HelpNameId;
    public List<PageInfo> PageInfoList;
}

public sealed class PageInfo
{
    [TextId] public int PageNameId;
    public List<HelpInfo> HelpInfoList;
}

public sealed class HelpInfo
{
    [TextId] public List<int> TextList;
    /// <summary>The picture of the step; below 1 when it is all text.</summary>
    public int Icon;
}
