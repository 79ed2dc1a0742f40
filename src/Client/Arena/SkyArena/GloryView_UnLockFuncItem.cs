using Vantor.UI.Account;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>A cell with a feature that players unlock by reaching a tier. So far, no tier unlocks a feature.</summary>
public sealed class GloryView_UnLockFuncItem : SkinPart
{
    public void InitFuncItem(int funcId)
    {
        Controls.Get<Image>("Image_FuncIcon").Sprite = FunctionNoticePanel_Item.PictureOf(funcId);
        Controls.Get<Label>("Text_FuncName").Text = Text(SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo((FunctionOpenType)funcId)?.NameId ?? 0);
    }
}
