using Vantor.Sys.Mall;
using Vantor.UI.Mall;

namespace Vantor.UI.Main;

/// <summary>The way into the mall.</summary>
public sealed partial class MainUI
{
    private static void InitMall() => BattlePassSys.GetInstance().RequestBattlePassInfo();

    /// <summary>Opens the mall on a tab.</summary>
    private void OpenMall(int TabId, int SubTabId = -1)
    {
        if (Ask(FunctionOpenType.商城))
        {
            UIMgr.instance.OpenPanel<MallPanel>().SelectMallTab(TabId, SubTabId);
        }
    }
}
