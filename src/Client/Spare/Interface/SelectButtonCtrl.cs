namespace Vantor.UI.Compents;

/// <summary>A row of numbered buttons that tells which was pressed. What the choice looks like is up to its owner.</summary>
public sealed class SelectButtonCtrl : Component
{
    private readonly List<SceneObject> selectItemList = [];

    private bool isSingleSel;

    public event Action<SceneObject, int>? OnItemClickEvent;

    /// <summary>Where only one may be chosen: all items, and the one pressed.</summary>
    public event Action<List<SceneObject>, SceneObject>? OnSingleClickSlelectEvent;

    /// <summary>Takes the children itemName1, itemName2, ... with a button "Button_Sel" each.</summary>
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

    public SceneObject? GetSelectItemObj(int id) => id >= 0 && id < selectItemList.Count ? selectItemList[id] : null;

    public int GetSelectItemCount() => selectItemList.Count;

    /// <summary>Marks the first item as chosen.</summary>
    public void NormalSelectFirst() => selectItemList[0].Transform.Find("Image_Sel")!.Owner.SetActive(true);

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
