/*
 * Fills a screen's controls by name as soon as it is created, so that opening it shows the cost of
 * many lookups. OnCreate finds the rows in the skin and, in each, sets five groups of label,
 * button, image and object.
 */
using Vantor.ABManager;
using Vantor.UI;
using Vantor.UI.Base;

namespace Vantor.Benchmarks;

/// <summary>A screen of 200 controls, which looks up each of them when it is created, like all screens do.</summary>
internal sealed class ManyControlsPanel : UIBase_Panel
{
    /// <summary>
    /// The names are built once for the class, so creating a panel doesn't spend time on joining
    /// strings.
    /// </summary>
    private static readonly string[] _texts = [.. Enumerable.Range(1, 5).Select(static i => $"Text_{i}")];
    private static readonly string[] _buttons = [.. Enumerable.Range(1, 5).Select(static i => $"Btn_{i}")];
    private static readonly string[] _images = [.. Enumerable.Range(1, 5).Select(static i => $"Image_{i}")];
    private static readonly string[] _items = [.. Enumerable.Range(1, 5).Select(static i => $"GO_Item{i}")];

    public override AssetInfo GetSkinAssetInfo() => new("ui_gallery.vantor_ab", "Many.prefab");

    public override void OnCreate()
    {
        SetFullPanel();
        CloseWith("Btn_Close");
        // Skips each ControlIndex without a Btn_1, since it isn't one of the rows.
        foreach (var row in SkinObject.GetComponentsInChildren<ControlIndex>().Where(static row => row.GetObject("Btn_1") != null))
        {
            for (var i = 0; i < _texts.Length; i++)
            {
                row.Get<Label>(_texts[i]).Text = "Ready";
                row.OnClick(_buttons[i], static () => { });
                row.Get<Image>(_images[i]).Color = Color.White;
                row.Get(_items[i]).SetActive(true);
            }
        }
    }
}
