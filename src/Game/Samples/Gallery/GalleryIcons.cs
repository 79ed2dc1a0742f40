/*
 * Builds a page with a row for each kind of icon, which shows what the lookups of UIResourcesMgr
 * return. Fill walks through _kinds, starts a row with the name of the kind, and calls the entry's
 * function with the numbers from 1 to 16. That function turns the number into the arguments of its
 * lookup. The objects are created in code below GO_Icons, so a further kind needs only another
 * entry in the table.
 */
using Vantor.Engine;
using Vantor.Net.Msg;
using Vantor.UI;
using Vantor.UI.UIResources;

namespace Vantor.Samples;

/// <summary>The gallery's page with icons: one line for each kind of icon, with up to 16 examples.</summary>
internal static class GalleryIcons
{
    private const int _perLine = 16;

    /// <summary>
    /// The number i starts at 1, so heroes get the ids 2001 to 2016, and items 100 to 115. Some
    /// entries split i into two arguments: for boxes, 1 and 2 give box 1 closed and open, 3 and 4
    /// give box 2.
    /// </summary>
    private static readonly (string Name, Func<UIResourcesMgr, int, Sprite?> Find)[] _kinds =
    [
        ("Heroes", static (icons, i) => icons.GetHeroIcon_Small(2000 + i)),
        ("Items", static (icons, i) => icons.GetItemIcon(99 + i)),
        ("Races", static (icons, i) => icons.GetHeroRaceIcon(i)),
        ("Jobs", static (icons, i) => icons.GetJobIcon(i)),
        ("Resources", static (icons, i) => icons.GetResoucesIcon_Small((ResourceType)i)),
        ("Item quality", static (icons, i) => icons.GetItemQuality(i)),
        ("Hero quality", static (icons, i) => icons.GetHeroQuality(i, QualityItemType.Larger)),
        ("Stars", static (icons, i) => icons.GetHeroStarIcon(i * 3)), // 1 to 5 stars have the same icon, as do 6 to 10: steps of 3 show more icons
        ("Boxes", static (icons, i) => icons.GetBoxIcon((i + 1) / 2, isOpen: i % 2 == 0)),
        ("Guild flags", static (icons, i) => icons.GetGuildFlagIcon(i)),
        ("Technologies", static (icons, i) => icons.GetGuildTechIcon(i)),
        ("Buffs", static (icons, i) => icons.GetBuffIcon(700100 + i)),
        ("Hero attributes", static (icons, i) => icons.GetHeroAttributeIcon(i)),
        ("Talents", static (icons, i) => icons.GetTalentIcon(i)),
        ("Soldiers", static (icons, i) => icons.GetSoliderIcon(i)),
        ("Relations", static (icons, i) => icons.GetHeroRaceRelationIcon((i + 1) / 2, isEnabled: i % 2 == 1)),
        ("Item tabs", static (icons, i) => i % 2 == 0 ? icons.GetItemTypeIcon(i / 2) : icons.GetItemTypeIcon_Selected(i / 2)),
    ];

    public static void Fill(ControlIndex controls)
    {
        var icons = UIResourcesMgr.GetInstance();
        foreach (var (name, find) in _kinds)
        {
            var line = Add(controls.Get("GO_Icons").Transform, new(1000, 48)).Owner;
            line.AddComponent<RowLayout>().Spacing = 8;
            var label = Add(line.Transform, new(150, 48)).Owner.AddComponent<Label>();
            (label.Text, label.FontSize, label.Alignment) = (name, 18, Alignment.MiddleLeft);
            for (var i = 1; i <= _perLine; i++)
            {
                // The pattern "is var" matches null too and only names the result; the comparison
                // after it skips numbers that have no icon. The next icon then moves up, so a
                // position in the row doesn't tell the number.
                if (find(icons, i) is var icon && icon != null)
                {
                    Add(line.Transform, new(48, 48)).Owner.AddComponent<Image>().Sprite = icon;
                }
            }
        }
    }

    /// <summary>
    /// Returns the transform of a new, empty object on its parent's layer; callers add the visible
    /// component through Owner.
    /// </summary>
    private static RectTransform Add(Transform parent, Vector2 size)
    {
        var transform = new RectTransform();
        _ = new SceneObject("icon", transform, parent) { Layer = parent.Owner.Layer };
        transform.SizeDelta = size;
        return transform;
    }
}
