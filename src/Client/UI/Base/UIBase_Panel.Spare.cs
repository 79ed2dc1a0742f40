using Vantor.UI.UIEffect;

namespace Vantor.UI.Base;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class UIBase_Panel
{
    public void StopUIEffect(int EffectId)
    {
        UIEffectPlayer.GetInstance().Stop(EffectId);
        UIEffectIdList.Remove(EffectId);
    }
}
