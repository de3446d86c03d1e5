/*
 * Holds optional references to two UI caches and an icon image.
 */
using Glimmerix.Ui;

namespace Glimmerix.App;

public sealed partial class TipView
{
    public UICache? iconBase, messageBase;
    public Image? icon;
}
