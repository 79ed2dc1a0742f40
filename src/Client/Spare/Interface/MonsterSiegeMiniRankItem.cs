using MapMsg;

namespace Vantor.UI.MonsterSiege;

/// <summary>A row of the short ranking of a monster siege: a player and their damage.</summary>
public sealed class MonsterSiegeMiniRankItem : Component
{
    public void Init(ST_PALYER_DAMAGE_DATA row)
    {
        Owner.SetActive(true); // the template is a hidden row of the panel
        var name = Label.Escape(row.Base.Name);
        Find<Label>("Text_Name").Text = row.GuildName == "" ? name : $"[{Label.Escape(row.GuildName)}]{name}";
        Find<Label>("Text_Damage").Text = $"{row.Damage}";
        Find<Image>("Icon").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(row.Base.FaceId);
    }

    private T Find<T>(string name) where T : class => Transform.Find(name)!.Owner.GetComponent<T>()!;
}
