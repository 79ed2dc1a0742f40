/*
 * Each test opens a Stage, builds a small piece of interface in it, and drives that piece with
 * method calls, clicks, touches or passing time. Results are read from events, transforms and the
 * active state of objects. Components that work over time show their effect only after stage.Pass,
 * so the checks depend on where those calls stand. The red dots are also registered by name in a
 * shared creator.
 */
using Vantor.ABManager;
using Vantor.ABManager.auto;
using Vantor.Tests.UI;
using Vantor.UI.Compents;
using Vantor.UI.HeroCard;
using Vantor.UI.Main.BuildingTips;

namespace Vantor.Tests.Spare;

/// <summary>Tests spare code for the interface: parts that no screen uses yet.</summary>
public sealed class InterfaceTests
{
    [Fact]
    public void Red_dot_adds_up_the_counts_of_its_children()
    {
        using var stage = new Stage();
        var canvas = Stage.Panels.GetBaseCanvas().Transform;
        var creator = RedPointCreator.singleton;
        var chat = creator.CreateRedPoint("Chat", canvas, Vector2.One, default, isCache: true);
        // The object is looked up now, because a second dot with the same name is created under
        // this canvas later and a search could then find either.
        var dot = canvas.Find("RedPoint_Chat")!.Owner;
        var (guild, world) = (new RedPoint("Guild", null, null), new RedPoint("World", null, null));
        chat.AddChild(guild);
        chat.AddChild(world);
        // A dot whose sum is 0 stays hidden.
        Assert.False(dot.ActiveSelf);
        guild.RefreshRedPointNum(2);
        world.RefreshRedPointNum(3);
        chat.RefreshRedPointNum(9); // ignored, because the number is the sum of the children's numbers
        Assert.Equal((true, 5), (dot.ActiveSelf, chat.noticeNum));

        // A later dot with the same name stays registered when the earlier one is destroyed.
        var later = creator.CreateRedPoint("Chat", canvas, Vector2.One, default, isCache: true);
        // The name "Chat" now belongs to the later dot, so the clean-up of the earlier one must
        // not remove the entry by name alone.
        EngineObject.DestroyNow(dot);
        guild.RefreshRedPointNum(0); // must not fail, although the dot that shows the sum no longer exists
        Assert.Same(later, creator.allRedPoints["Chat"]);
    }

    [Fact]
    public void Row_reports_which_of_its_buttons_was_clicked()
    {
        using var stage = new Stage();
        var row = new SceneObject("row", new RectTransform(), Stage.Panels.GetBaseCanvas().Transform).AddComponent<SelectButtonCtrl>();
        foreach (var name in new[] { "Item1", "Item2", "Item4" }) // the row ignores Item4, because there is no Item3
        {
            // Names count from 1 but the row's indexes count from 0, so "Item2" is item 1. The row
            // finds the parts below by their names.
            var item = new SceneObject(name, new RectTransform(), row.Transform);
            new SceneObject("Button_Sel", new RectTransform(), item.Transform).AddComponent<Button>();
            new SceneObject("Text_Sel", new RectTransform(), item.Transform).AddComponent<Label>();
            // Starts hidden, so that finding it active at the end shows that the selection
            // switched it on.
            new SceneObject("Image_Sel", new RectTransform(), item.Transform).SetActive(false);
        }
        var events = new List<string>();
        row.OnItemClickEvent += (item, id) => events.Add($"{item.Name} {id}");
        row.OnSingleClickSlelectEvent += (items, item) => events.Add($"{item.Name} of {items.Count}");
        row.InitItem("Item", isSingleSel: false);
        // If the buttons were registered twice, the click below would add "Item2 1" two times.
        row.InitItem("Item", isSingleSel: false); // must not register the buttons twice
        Click(1);
        row.InitItem("Item", isSingleSel: true); // from now on, the row raises OnSingleClickSlelectEvent instead
        Click(0);
        row.NormalSelectFirst();
        row.InitSelItemContent(1, "two");

        // The click in multiple mode gives "Item2 1" and the one in single mode "Item1 of 2".
        // NormalSelectFirst adds nothing, so selecting from code raises neither event.
        Assert.Equal(["Item2 1", "Item1 of 2"], events);
        Assert.Equal((2, true, "two"), (row.GetSelectItemCount(), Part<Transform>(0, "Image_Sel").Owner.ActiveSelf, Part<Label>(1, "Text_Sel").Text));
        // An index past the last item gives null instead of an exception.
        Assert.Null(row.GetSelectItemObj(2));

        void Click(int item) => Part<Button>(item, "Button_Sel").Click();
        T Part<T>(int item, string name) where T : Component => row.GetSelectItemObj(item)!.Transform.Find(name)!.Owner.GetComponent<T>()!;
    }

    [Fact]
    public void Picture_is_scaled_to_cover_another_element()
    {
        using var stage = new Stage();
        var canvas = Stage.Panels.GetBaseCanvas().Transform;
        var window = new RectTransform { SizeDelta = new(200, 100) };
        _ = new SceneObject("window", window, canvas);
        var picture = new SceneObject("picture", new RectTransform { SizeDelta = new(100, 100) }, canvas).AddComponent<AutoScaleCtrl>();
        picture.BaseObj = window.Owner;
        stage.Pass(0.1);
        // Each axis is scaled by itself: 200 / 100 = 2 and 100 / 100 = 1.
        Assert.Equal(new Vector3(2, 1, 1), picture.Transform.LocalScale);
        window.SizeDelta = new(300, 200);
        stage.Pass(0.1);
        // The scale is worked out anew from the sizes, 300 / 100 and 200 / 100. Multiplying the
        // previous scale would give 6 and 2.
        Assert.Equal(new Vector3(3, 2, 1), picture.Transform.LocalScale);
    }

    [Fact]
    public void Card_reports_when_its_picture_has_to_change()
    {
        using var stage = new Stage();
        var changes = 0;
        var card = new SceneObject("card").AddComponent<GoodsItemChangeImplement>();
        card._changeIcon(); // must not fail without a handler
        card.OnChange += () => changes++;
        card._changeIcon();
        // Only the second call counts; the one made without a handler isn't delivered later.
        Assert.Equal(1, changes);
    }

    [Fact]
    public void Drag_is_reported_if_it_begins_on_the_model()
    {
        using var stage = new Stage();
        var model = new SceneObject("figure", new RectTransform { SizeDelta = new(200, 100) }, Stage.Panels.GetBaseCanvas().Transform);
        var touch = Stage.Panels.GetUICamera().AddComponent<TouchCtrl>();
        touch.GO_Role_Show = model;
        var moved = 0f;
        touch.TouchMoveEvent += (_, dx, _) => moved += dx;
        Drag();
        // The sum is still 0 here, so whatever it holds after the second drag comes from that drag
        // alone.
        Assert.Equal(0, moved); // without a button and an image, the model receives no touches
        model.AddComponent<Button>();
        model.AddComponent<Image>();
        Drag();
        Assert.True(moved < 0); // a drag to the right is reported as negative

        void Drag()
        {
            // Press, move and release each get their own pass, so that the touch control can see
            // them as separate states.
            var middle = new Vector2(Screen.Width, Screen.Height) / 2;
            Input.Feed.Finger(0, middle, isDown: true);
            stage.Pass(0.05);
            var end = middle + new Vector2(30, 0);
            Input.Feed.Finger(0, end, isDown: true);
            stage.Pass(0.05);
            // The finger must be lifted, or the next Drag would continue this touch instead of
            // beginning a new one.
            Input.Feed.Finger(0, end, isDown: false);
            stage.Pass(0.05);
        }
    }

    /// <summary>The indicator fills up while the player holds a finger on a building.</summary>
    [Fact]
    public void Hold_indicator_reports_when_it_is_full()
    {
        using var stage = new Stage();
        var skin = ABResourcesFolder.GetInstance().UI.Main.BuildingButton.Prefab.MoveActiveTip_prefab;
        var tip = ResourcesManager.Instance.Instantiate(skin, Stage.Panels.GetBaseCanvas().Transform, false)!.AddComponent<MoveActiveTip>();
        var isFull = false;
        tip.OnCloseEvent += () => isFull = true;
        tip.Show(new Vector2(10, 20));
        // The indicator isn't full after 0.2 but is after 0.4 in total, so a changed fill time
        // must stay between these values or the passes must change too.
        stage.Pass(0.2);
        // The indicator stands 120 above the given position.
        Assert.Equal((new Vector3(10, 140, 0), false), (tip.Transform.LocalPosition, isFull));
        stage.Pass(0.2);
        // Once full, the indicator raises its event and is destroyed, so callers must not use it
        // afterwards.
        Assert.True(isFull && tip == null);
    }

    [Fact]
    public void Pages_are_created_again_only_for_another_template()
    {
        using var stage = new Stage();
        var view = new SceneObject("pages", new RectTransform(), Stage.Panels.GetBaseCanvas().Transform).AddComponent<PageView>();
        var (template, otherTemplate) = (new SceneObject("one", new RectTransform()), new SceneObject("other", new RectTransform()));
        view.Init(5, template);
        var pages = view.PageArray;
        // A new page count alone, 7 instead of 5, must keep the same array.
        view.Init(7, template);
        Assert.Same(pages, view.PageArray);
        view.Init(7, otherTemplate);
        stage.Pass(0.1);
        // The count of 2 also shows that the objects made from the first template are gone from
        // the view.
        Assert.Equal((7, 2), (view._PageCount, view.Transform.ChildCount)); // the view shows all 7 pages with two objects
    }
}
