/*
 * Adds a nullable cache field for the decoration to the gauge.
 */
using Glimmerix.Ui;

namespace Glimmerix.Content;

public sealed partial class GaugeFrame
{
    public UICache? decorationCache;
}
