#pragma once

class ViewPage;

/// Lets a page follow the links of all grids and link labels that it holds. Called when it is put together.
void FollowLinks(ViewPage* page);
