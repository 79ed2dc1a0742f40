using Vantor.Data.Scheme.Info;
using Vantor.UI.Compents;
using Vantor.UI.Item;

namespace Vantor.UI.Mall;

/// <summary>What is in a gift, as a row of cells that explain themselves.</summary>
internal static class GiftCells
{
    public static void Show(Transform row, IReadOnlyList<QuestReward> rewards)
    {
        for (var i = row.ChildCount; i < rewards.Count; i++)
        {
            SceneObject.Instantiate(GoodsItem.Template, row).AddComponent<GoodsItem>().OnItemClickEvent +=
                static (item, count) => UIMgr.instance.OpenPanel<ItemShowPanel>().ShowItem(item, count);
        }
        for (var i = 0; i < row.ChildCount; i++)
        {
            var cell = row.Child(i).Owner;
            cell.SetActive(i < rewards.Count);
            if (i < rewards.Count)
            {
                cell.GetComponent<GoodsItem>()!.InitItem(i, rewards[i].ItemId, rewards[i].Num);
            }
        }
    }
}
