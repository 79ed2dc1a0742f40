using ArenaMsg;
using R3;
using Vantor.Battle;
using Vantor.Sys.Arena;
using Vantor.UI.Arena.SkyArena;
using Vantor.UI.Skin;

namespace Vantor.UI.Arena.Peak;

/// <summary>The panel with the tiers that players reach with points from raids.</summary>
public sealed class DuanRewardPanel : UIBase_Input
{
    /// <summary>Number of tiers. The names of controls call a tier a "Duan".</summary>
    private const int DuanCount = 6;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.DuanReward.Prefab.DuanRewardPanel_prefab;

    public override void OnCreate()
    {
        const int championsGoldLook = 2; // a look of the island, named "Champions' gold"
        CloseWith("Btn_Close");
        Controls.OnClick("Button_Claim", () =>
        {
            UIMgr.instance.OpenPanel<GloryViewPanel>(); // there, the player claims the rewards of the steps
            Close();
        });
        Controls.OnClick("Button_SkinShow", () =>
        {
            UIMgr.instance.OpenPanel<SkinPanel>().SelectSkin(championsGoldLook);
            Close();
        });
        MessageBroker.Default.Receive<BattleMessageEnum.BattleStart>().Subscribe(start =>
        {
            if (start.eCombatType == E_CombatType.RealTime_Arena) // a battle in the Peak Arena can begin while the panel is open
            {
                Close(Immediately: true);
            }
        }).AddTo(this);
    }

    /// <summary>Returns the name of a tier, such as "Silver ". The number of a step can follow directly.</summary>
    /// <param name="classId">Index of the tier, from 0.</param>
    internal static string NameOf(int classId)
    {
        const int firstTierText = 320001;
        return Text(firstTierText + (2 * classId)); // the names are the texts 320001, 320003 and so on
    }

    public void InitDuanRewardView()
    {
        const EM_ARENA_TYPE raids = EM_ARENA_TYPE.EArenaPlunder;
        const int currentTierText = 320553;
        const float spacing = 184; // between the tiers, which stand side by side around the middle
        var points = ArenaSys.GetInstance().GetPoint(raids);
        var ownTier = ArenaTiers.Get(ArenaTiers.Find(raids, points));
        var pointText = $"{Text(SharedTexts.Points)}{Colon}{UITools.GetInstance().ShowNumber((uint)points)}";
        Controls.ShowWhile("Image_ClaimTip", static () => ArenaSys.GetInstance().IsShowGloryRewardTip(raids)); // while a reward can be claimed
        Write("Text_Duan", $"{Text(currentTierText)}{Colon}{NameOf(ownTier.Index)}");
        Write("Text_Point", pointText);
        Write("Text_PointPro", pointText);
        var marker = (RectTransform)Controls.Get("Text_PointPro").Transform;
        marker.AnchoredPosition = marker.AnchoredPosition with { X = spacing * (ownTier.Index - ((DuanCount - 1) / 2f)) };
        for (var number = 1; number <= DuanCount; number++)
        {
            var tier = ArenaTiers.Get(number - 1);
            Controls.Get($"Image_H{number}").SetActive(tier.Index == ownTier.Index);
            Controls.Get<Image>($"Image_Duan{number}").Sprite = tier.Badge;
            Write($"Text_Duan{number}", tier.Name);
            var neededPoints = tier.Steps[0].MinFra;
            Write($"Text_Point{number}", $"{Text(SharedTexts.Points)}{Colon}{neededPoints}");
            Controls.OnClick($"Button_Reward{number}", () => UIMgr.instance.OpenPanel<DuanRewardPanel_RewardTip>().CreateSubItem(tier));
        }
        var maxPoints = ArenaTiers.Get(DuanCount - 1).Steps[^1].MaxFra;
        Controls.Get<Image>("Image_Pro").FillAmount = (float)points / maxPoints;
    }

    private void Write(string control, string text) => Controls.Get<Label>(control).Text = text;
}
