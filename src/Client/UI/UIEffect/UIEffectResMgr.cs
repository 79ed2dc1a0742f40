using Vantor.Data.UI;
using Vantor.Sys;

namespace Vantor.UI.UIEffect;

/// <summary>Which asset shows an effect of the interface.</summary>
public sealed class UIEffectResMgr : Sys_Singleton<UIEffectResMgr>
{
    private UIEffectRes? _table;

    public void SetUIEffectRes(UIEffectRes table) => _table = table;
}
