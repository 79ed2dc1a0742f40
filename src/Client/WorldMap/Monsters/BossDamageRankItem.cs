using Vantor.Sys.WorldMap.Data;
using Vantor.UI.SimplePlayerInfo;

namespace Vantor.UI.World;

/// <summary>A row in the ranking of players by their damage to a lord. A lord is a monster that many players attack together.</summary>
public sealed class BossDamageRankItem : SkinPart
{
    private const int _medalCount = 3;

    /// <summary>Id of the portrait that all players have here, since the server doesn't send their own.</summary>
    private const int _heroIconId = 1001;

    private static readonly UIResourcesMgr_Base _icons = new(ABResourcesFolder.UIFolder.WorldFolder.IconFolder.BundleName);

    private LordMonsterInfoData.RankInfo _info;

    /// <summary>Returns a player's name with the id.</summary>
    public static string NameOf(string name, ulong userId) => $"{Label.Escape(name)}  (ID :{userId})";

    /// <summary>Returns a damage as text, with its share of the lord's full health.</summary>
    public static string DamageOf(long damage, int health, string color) => $"<color={color}>{damage}</color> ({MathF.Round(PartOf(damage, health) * 100)}%)";

    /// <summary>Returns damage or health as a fraction of the lord's full health, from 0 to 1.</summary>
    public static float PartOf(long amount, int health) => health == 0 ? 0 : Math.Clamp((float)amount / health, 0, 1);

    /// <param name="health">The lord's full health.</param>
    public void Init(LordMonsterInfoData.RankInfo info, int index, int health)
    {
        _info = info;
        var rank = index + 1;
        var number = Controls.Get<Label>("Text_Rank");
        number.Text = $"{rank}";
        number.Owner.SetActive(rank > _medalCount);
        Controls.Get<Label>("Text_Name").Text = NameOf(info.name, info.playerId);
        Controls.Get<Label>("Text_Lv").Text = $"Lv {info.level}";
        Controls.Get<Label>("Text_Damage").Text = DamageOf(info.damage, health, "#EECA23");
        Controls.Get<Image>("PlayerImg").Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Small(_heroIconId);
        // All ranks after the third share the picture Rank_4.
        Controls.Get<Image>("Image_Rank").Sprite = _icons.GetIcon($"Rank_{Math.Min(rank, _medalCount + 1)}.png");
    }

    protected override void Created() => Controls.OnClick("Btn_View", () => SimplePlayerInfoUIMgr.singleton.ShowPlayerInfo(_info.playerId, ModuleType.Common));
}
