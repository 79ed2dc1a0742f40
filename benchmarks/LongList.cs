/*
 * Opens a panel with an endless-style list and measures frames while its content is moved by code
 * instead of by a finger. OnCreate connects the list to a callback that fills a cell whenever a
 * row comes into sight. Scroll then plays three speeds through the caller's runFrame, which
 * supplies the times, and closes the panel.
 */
using Vantor.ABManager;
using Vantor.UI;
using Vantor.UI.Base;
using Vantor.UI.Compents;
using Vantor.UI.Mgr;

namespace Vantor.Benchmarks;

/// <summary>A list of 10,000 rows. Only the rows in sight have objects.</summary>
internal sealed class LongList : UIBase_Panel
{
    private const int _rows = 10_000;
    private const int _frames = 600;

    /// <summary>
    /// Built in advance, so that the strings don't count among the bytes allocated while scrolling.
    /// Index 0 holds "1 of 10,000".
    /// </summary>
    private static readonly string[] _texts = [.. Enumerable.Range(1, _rows).Select(static i => $"{i} of 10,000")];

    private ScrollView _view = null!;

    public override AssetInfo GetSkinAssetInfo() => new("ui_gallery.vantor_ab", "LongList.prefab");

    public override void OnCreate()
    {
        _view = Controls.Get<ScrollView>("SV_Long");
        var list = Controls.Get<InfiniteScrollView2>("Content");
        list._OnItemShow += static (cell, index) => cell.GetComponent<ControlIndex>()!.Get<Label>("Text_Place").Text = _texts[index];
        list.Init(_rows, AssetBundleLoader.GetInstance().SyncLoadAsset<SceneObject>("ui_gallery.vantor_ab", "GalleryRow.prefab")!);
    }

    /// <param name="runFrame">Runs a frame and returns its time in milliseconds.</param>
    public static void Scroll(Func<double> runFrame)
    {
        var list = UIMgr.instance.OpenPanel<LongList>();
        // Lets the panel open and settle before the first measurement.
        for (var i = 0; i < 60; i++)
        {
            runFrame();
        }
        Report("10,000 rows at rest", 0);
        // 2400 units a second are 40 a frame, and 12,000 are 200 a frame.
        Report("scrolled, a row in every second frame", 2400);
        Report("thrown, several rows a frame", 12_000);
        list.Close(Immediately: true);

        void Report(string label, float unitsPerSecond)
        {
            var times = new double[_frames];
            Run(unitsPerSecond, times); // the first run fills caches
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            // Starts from the top again and passes the same rows, overwriting the times of the
            // first run.
            Run(unitsPerSecond, times);
            bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
            Measure.Print(label, goal: 2, times, $"{bytes / _frames} bytes allocated");
        }

        void Run(float unitsPerSecond, double[] times)
        {
            for (var i = 0; i < _frames; i++)
            {
                list._view.Content!.AnchoredPosition = new Vector2(0, i * unitsPerSecond / 60); // moves as far in each frame as at 60 frames a second
                times[i] = runFrame();
            }
        }
    }
}
