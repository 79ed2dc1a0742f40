using Vantor.UI.Account;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>A cell with a feature that the player's new tier has unlocked. So far, no tier unlocks a feature.</summary>
public sealed class UnLockFuncItem : SkinPart
{
    public void InitItem(int funcId)
    {
        Controls.Get<Image>("Image_Icon").Sprite = FunctionNoticePanel_Item.PictureOf(funcId);
        Controls.Get<Label>("Text_Name").Text = Text(SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo((FunctionOpenType)funcId)?.NameId ?? 0);
    }
}
