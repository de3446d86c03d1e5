using Glimmerix.App;

namespace Glimmerix.Events;

/// <summary>Pictures of the events that are on.</summary>
[Unbuilt]
public class EventBannersPopup : Popup;
