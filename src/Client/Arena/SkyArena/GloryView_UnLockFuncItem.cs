using Vantor.UI.Account;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>A feature that opens with a class, among all that the class brings.</summary>
public sealed class GloryView_UnLockFuncItem : SkinPart
{
    public void InitFuncItem(int funcId)
    {
        Controls.Get<Image>("Image_FuncIcon").Sprite = FunctionNoticePanel_Item.PictureOf(funcId);
        Controls.Get<Label>("Text_FuncName").Text = Text(SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo((FunctionOpenType)funcId)?.NameId ?? 0);
    }
}
