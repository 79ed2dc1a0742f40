using BuildingMsg;

namespace Vantor.Sys.LayoutManager;

/// <summary>The saved layouts of the base. So far there are none.</summary>
public sealed class LayoutManagerSys : Sys_Singleton<LayoutManagerSys>
{
    public int CurLayoutId { get; private set; }

    public LAYOUT_INFO? GetLayout(int Id) => null;
}
