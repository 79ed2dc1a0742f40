using Vantor.Tools;

namespace Vantor.UI.Main;

/// <summary>The part of the bar that handles clicks. Gems lead to the shop, all other resources show an explanation.</summary>
public sealed partial class PlayerResourcesPanel
{
    private const int _clicksForTestUpdates = 8;

    private double LastClickCrystalTime;
    private int ClickCrystalCount;

    public void ShowResTip(ResourceType type, SceneObject anchor)
    {
        const int friendshipPointsText = 93502;
        const int cardsText = 116385;
        const int firstResourceText = 116060;
        var text = type switch
        {
            ResourceType.RT_FriendshipPoint => friendshipPointsText,
            ResourceType.RT_None => cardsText,
            _ => firstResourceText + (int)type,
        };
        MessagePanelMgr.GetInstance().ShowTip(
            Text(text), anchor, OffectX: 0, OffsetY: -0.5f, TipPivotX: 0.5f, TipPivotY: 1,
            FixWidth: type == ResourceType.RT_FriendshipPoint ? 270 : 300, FixHeight: 400, horizontalFit: FitMode.Unconstrained);
    }

    private void OnBtn_GlodClick() => ShowResTip(ResourceType.RT_Gold, _gold.Icon.Owner);

    private void OnBtn_ExpClick() => ShowResTip(ResourceType.RT_Exp, _exp.Button);

    private void OnBtn_Res2Click() => ShowResTip(_Resource2Type, _res2.Icon.Owner);

    private void OnBtn_Res3Click() => ShowResTip(_Resource3Type, _res3.Icon.Owner);

    private static void OnBtn_GemClick() => Post(SysMessageTypes.SMT_OpenFunction, (int)Feature.GemPacks);

    /// <summary>
    /// Explains the crystals. For testers, who use the same program as players: after eight quick clicks, the next start takes its updates
    /// from the test source.
    /// </summary>
    private void OnBtn_CrystalClick()
    {
        ShowResTip(ResourceType.RT_Crystal, _crystal.Icon.Owner);
        if (VersionManager.IsDebug)
        {
            UIMgr.instance.OpenPanel<GMCommandPanel>();
        }
        ClickCrystalCount = Time.Now - LastClickCrystalTime <= 1 ? ClickCrystalCount + 1 : 1;
        LastClickCrystalTime = Time.Now;
        if (ClickCrystalCount >= _clicksForTestUpdates)
        {
            UserDataManager.GetInstance().SetGlobleInt("HotFix_Test", 1);
        }
    }
}
