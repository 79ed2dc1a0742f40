using Vantor.UI.Account;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>A cell with a feature that a class of the Sky Arena unlocks, in the list of all classes. So far, no class has such a feature.</summary>
public sealed class GloryView_UnLockFuncItem : SkinPart
{
    public void InitFuncItem(int funcId)
    {
        Controls.Get<Image>("Image_FuncIcon").Sprite = FunctionNoticePanel_Item.PictureOf(funcId);
        Controls.Get<Label>("Text_FuncName").Text = Text(SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo((FunctionOpenType)funcId)?.NameId ?? 0);
    }
}
