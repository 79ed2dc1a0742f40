namespace Vantor.UI.Compents;

/// <summary>A row of numbered items, each with a button. Reports which item was clicked, but doesn't mark that item as selected.</summary>
public sealed class SelectButtonCtrl : Component
{
    private readonly List<SceneObject> selectItemList = [];

    private bool isSingleSel;

    /// <summary>Raised when an item is clicked; the arguments are the item and its index.</summary>
    public event Action<SceneObject, int>? OnItemClickEvent;

    /// <summary>
    /// Raised instead of <see cref="OnItemClickEvent"/> if only one item can be selected; the arguments are all items, and the
    /// clicked item.
    /// </summary>
    public event Action<List<SceneObject>, SceneObject>? OnSingleClickSlelectEvent;

    /// <summary>Sets up the items: the children named <paramref name="itemName"/> and a number, from 1. Each needs a child "Button_Sel" with a button.</summary>
    public void InitItem(string itemName, bool isSingleSel)
    {
        this.isSingleSel = isSingleSel;
        selectItemList.Clear();
        while (Transform.Find($"{itemName}{selectItemList.Count + 1}") is var item && item != null)
        {
            var button = item.Find("Button_Sel")!.Owner.GetOrAddComponent<TabCtrl_Button>();
            button.ItemClickEvent -= OnItemButtonClickEvent;
            button.ItemClickEvent += OnItemButtonClickEvent;
            button.SetTabId(selectItemList.Count);
            selectItemList.Add(item.Owner);
        }
    }

    /// <summary>Returns the item with this index; null if there is none. The item needn't be selected.</summary>
    public SceneObject? GetSelectItemObj(int id) => id >= 0 && id < selectItemList.Count ? selectItemList[id] : null;

    /// <summary>Returns the number of all items, selected or not.</summary>
    public int GetSelectItemCount() => selectItemList.Count;

    /// <summary>Marks the first item as selected.</summary>
    public void NormalSelectFirst() => selectItemList[0].Transform.Find("Image_Sel")!.Owner.SetActive(true);

    /// <summary>Sets the text of an item, whether the item is selected or not.</summary>
    public void InitSelItemContent(int id, string text) => selectItemList[id].Transform.Find("Text_Sel")!.Owner.GetComponent<Label>()!.Text = text;

    public void OnItemButtonClickEvent(int id)
    {
        if (!Enabled)
        {
            return;
        }
        if (isSingleSel)
        {
            OnSingleClickSlelectEvent?.Invoke(selectItemList, selectItemList[id]);
            return;
        }
        OnItemClickEvent?.Invoke(selectItemList[id], id);
    }
}
