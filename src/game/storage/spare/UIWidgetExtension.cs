using Glimmerix.Ui.Kit;

namespace Glimmerix.Storage;

/// <summary>Shows pictures that come from files and from the net on widgets of the kit.</summary>
public static class UIWidgetExtension
{
    /// <summary>What a widget loads. Only its newest load may show something.</summary>
    sealed class WWWGeneration : IWaitable
    {
        public int value = -1;
        public bool isAutoVisible;
        public WWWFile.Result? result;

        public bool IsDone => result is not { Value.IsDone: false };
    }

    /// <summary>Loads a picture and shows it, or the one that the path has in memory. Null when nothing has to be loaded.</summary>
    /// <param name="isAutoVisible">Whether the widget is off until there is a picture.</param>
    /// <param name="callback">Told whether the picture was loaded.</param>
    public static WWWFile.Result? SetTexture(
        this UITexture? tex, TexturePath path, bool isMakePixelPerfect, bool isAutoVisible, Action<bool>? callback)
    {
        if (!tex.IsAlive())
            return null;

        if (path.downloadPath is not { Url.Length: > 0, FilePath.Length: > 0 } download)
        {
            if (path.rawTexture != null)
                SetTextureFromBuiltIn(tex, path.rawTexture, isMakePixelPerfect, isAutoVisible);

            callback?.Invoke(false);
            return null;
        }

        ClearTexture(tex);
        WWWGeneration load = tex.uiTag[UITexture.LoadTag] as WWWGeneration ?? new WWWGeneration();
        tex.uiTag[UITexture.LoadTag] = load;
        int generation = ++load.value;
        load.isAutoVisible = isAutoVisible;
        if (isAutoVisible)
            tex.Enabled = false;

        bool hasEnded = false;
        WWWFile.Result result = WWWFile.LoadFrom_Ram_or_File_or_Location(
            WWWFile.TYPE.Texture, download.Url, download.FilePath, download.Version, download.Locations,
            WWWFile.OPTION_AUTO_DELETE, WWWFile.ORDER.Default, ended =>
            {
                if (tex.IsDestroyed || load.value != generation)
                    return;

                hasEnded = true;
                bool isLoaded = ended.Value!.IsSucceed;
                load.result = isLoaded ? ended : null;
                if (isLoaded)
                    Show(tex, ended.Value.Texture, isMakePixelPerfect, isAutoVisible);
                else if (path.rawTexture != null)
                    SetTextureFromBuiltIn(tex, path.rawTexture, isMakePixelPerfect, isAutoVisible);

                callback?.Invoke(isLoaded);
            });

        // For a picture in the memory cache, the callback above has already been called.
        if (!hasEnded && load.value == generation)
            load.result = result;

        return result;
    }

    /// <summary>Shows nothing, and stops what is being loaded.</summary>
    public static void ClearTexture(this UITexture? tex)
    {
        if (!tex.IsAlive())
            return;

        if (tex.uiTag[UITexture.LoadTag] is WWWGeneration load)
        {
            Forget(load);
            if (load.isAutoVisible)
                tex.Enabled = true;

            load.isAutoVisible = false;
        }

        tex.mainTexture = null;
    }

    /// <summary>Shows a texture that is in memory.</summary>
    public static void SetTextureFromBuiltIn(this UITexture? tex, Texture? texture, bool isMakePixelPerfect, bool isAutoVisible)
    {
        if (!tex.IsAlive())
            return;

        if (tex.uiTag[UITexture.LoadTag] is WWWGeneration load)
            Forget(load);

        Show(tex, texture, isMakePixelPerfect, isAutoVisible);
    }

    static void Forget(WWWGeneration load)
    {
        load.value++;
        if (load.result is { Value.IsDone: false } running)
            running.Cancel(isValueCancel: false);

        load.result = null;
    }

    static void Show(UITexture tex, Texture? texture, bool isMakePixelPerfect, bool isAutoVisible)
    {
        tex.mainTexture = texture;
        if (isMakePixelPerfect)
            tex.MakePixelPerfect();
        if (isAutoVisible)
            tex.Enabled = true;
    }

    /// <summary>The positions of two widgets that stand side by side, centred on 0.</summary>
    public readonly record struct CenterPositionAB(float posA, float posB);

    public static CenterPositionAB CalculateCenterLeftRight(UIWidget left, UIWidget right, float leftPadding)
    {
        float leftWidth = left.relativeSize.X * left.Transform.LocalScale.X,
            rightWidth = right.relativeSize.X * right.Transform.LocalScale.X;
        float edge = leftWidth - (leftWidth + leftPadding + rightWidth) / 2;
        return new CenterPositionAB(
            edge - leftWidth - UIWidget.OffsetOf(left.pivot).X * leftWidth,
            edge + leftPadding - UIWidget.OffsetOf(right.pivot).X * rightWidth);
    }
}
