using Vantor.Data.UI;
using Vantor.Sys;

namespace Vantor.UI.UIEffect;

/// <summary>Plays the interface's effects by number. So far none.</summary>
public sealed class UIEffectPlayer : Sys_Singleton<UIEffectPlayer>
{
    private UIEffectDic? _table;

    public void SetUIEffectDic(UIEffectDic table) => _table = table;
}
