using Vantor.UI.Account;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>A cell with a feature that the player gets by reaching a class of the Sky Arena, in the list of all classes.</summary>
public sealed class GloryView_UnLockFuncItem : SkinPart
{
    public void InitFuncItem(int funcId)
    {
        Controls.Get<Image>("Image_FuncIcon").Sprite = FunctionNoticePanel_Item.PictureOf(funcId);
        Controls.Get<Label>("Text_FuncName").Text = Text(SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo((FunctionOpenType)funcId)?.NameId ?? 0);
    }
}
